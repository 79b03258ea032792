#pragma once

#include "platform/core/Core.h"
#include "platform/prism/Transform.h"

#include <tiny_gltf.h>

#include <cstring>

namespace prism {

/// One of the document's lists, by a number that the document itself gives.
template <class T>
const T& entry(const std::vector<T>& list, int index) {
    if (index < 0 || index >= int(list.size()))
        throw Error("the scene file refers to something it doesn't hold");
    return list[std::size_t(index)];
}

/// A binary glTF file as it stands, with a safe way to its lists and numbers. Whatever is wrong with the file
/// gives an Error.
class GltfDocument {
public:
    explicit GltfDocument(std::string_view bytes);

    const tinygltf::Model& model() const { return _model; }

    /// T holds one to four floats.
    template <class T>
    std::vector<T> readNumbers(int accessorIndex) const {
        constexpr int PARTS = sizeof(T) / sizeof(float);
        const Elements source = elements(accessorIndex, TINYGLTF_COMPONENT_TYPE_FLOAT,
                                         PARTS == 1 ? TINYGLTF_TYPE_SCALAR : PARTS, sizeof(T));
        std::vector<T> numbers(source.count);
        for (std::size_t i = 0; i < source.count; ++i)
            std::memcpy(&numbers[i], source.first + i * source.stride, sizeof(T));
        return numbers;
    }
    /// Three for each triangle.
    std::vector<std::uint32_t> readIndices(int accessorIndex, std::size_t corners) const;

    /// PNG or JPEG
    std::string_view pictureBytes(const tinygltf::Image& image) const;

    /// What the file's makers added to one of its parts.
    static Value extras(const std::string& json);

private:
    struct Elements {
        const unsigned char* first;
        std::size_t stride, count;
    };
    Elements elements(int accessorIndex, int componentType, int type, std::size_t size) const;

    tinygltf::Model _model;
};

/// Where a node stands while nothing moves it.
Transform restOf(const tinygltf::Node& node);

}
