/*
 * Loads a binary glTF file and hands out its numbers, pictures and extras. The constructor walks
 * the chunks before the library parses them, and leaves pictures undecoded. Later reads go from
 * accessor to buffer view to buffer, with each number looked up through entry(), and elements()
 * checks the range before anything is copied. The views returned by pictureBytes() point into the
 * model, so they last only as long as the document.
 */
#include "platform/prism/GltfDocument.h"

#include "platform/core/Json.h"

namespace prism {

namespace {

/// The game has one decoder for all pictures. It gets them from pictureBytes(): the library takes the file's
/// word for their sizes.
bool leavePicture(tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int,
                  void*) {
    // True lets the library go on loading the file.
    return true;
}

/// The library reads a chunk as long as it says it is.
void checkChunks(std::string_view bytes) {
    constexpr std::size_t FILE_HEADER = 12, CHUNK_HEADER = 8;
    for (std::size_t start = FILE_HEADER; start < bytes.size();) {
        std::uint32_t length = 0;
        // With fewer than 8 bytes left the length stays 0, and the check below throws since start
        // has passed the end.
        if (bytes.size() - start >= CHUNK_HEADER) std::memcpy(&length, bytes.data() + start, sizeof length);
        start += CHUNK_HEADER;
        // start is compared first, because the subtraction would wrap if it lay beyond the end. In
        // 30 bytes the first chunk's data begins at 20, so a length of 10 fits and 11 throws.
        if (start > bytes.size() || length > bytes.size() - start) throw Error("the scene file is cut off");
        start += length;
    }
}

}

GltfDocument::GltfDocument(std::string_view bytes) {
    checkChunks(bytes);
    tinygltf::TinyGLTF reader;
    reader.SetImageLoader(leavePicture, nullptr);
    // extras() parses these strings later.
    reader.SetStoreOriginalJSONForExtrasAndExtensions(true);
    std::string error, warning;
    if (!reader.LoadBinaryFromMemory(&_model, &error, &warning,
                                     reinterpret_cast<const unsigned char*>(bytes.data()),
                                     unsigned(bytes.size())))
        throw Error("the scene file cannot be read: " + error);
}

Value GltfDocument::extras(const std::string& json) {
    return json.empty() ? Value() : parseJson(json);
}

std::string_view GltfDocument::pictureBytes(const tinygltf::Image& image) const {
    const tinygltf::BufferView& view = entry(_model.bufferViews, image.bufferView);
    const std::vector<unsigned char>& bytes = entry(_model.buffers, view.buffer).data;
    // Subtracting, where adding offset and length could overflow.
    if (view.byteOffset > bytes.size() || view.byteLength > bytes.size() - view.byteOffset)
        throw Error("the scene file is cut off");
    return {reinterpret_cast<const char*>(bytes.data()) + view.byteOffset, view.byteLength};
}

GltfDocument::Elements GltfDocument::elements(int accessorIndex, int componentType, int type,
                                              std::size_t size) const {
    const tinygltf::Accessor& accessor = entry(_model.accessors, accessorIndex);
    if (accessor.componentType != componentType || accessor.type != type)
        throw Error("the scene file holds numbers of a kind that is not read");
    const tinygltf::BufferView& view = entry(_model.bufferViews, accessor.bufferView);
    const std::vector<unsigned char>& bytes = entry(_model.buffers, view.buffer).data;
    // A stride of 0 means that the elements lie side by side.
    const std::size_t stride = view.byteStride ? view.byteStride : size;
    const std::size_t start = view.byteOffset + accessor.byteOffset;
    // The last element needs only its own size, not a whole stride, so one stride is added on the
    // right. Three elements of 12 bytes at a stride of 16 need 44 bytes: 48 + 12 <= 44 + 16.
    // Stride and count are bounded first to keep their product from growing without limit.
    const bool fits = start <= bytes.size() && stride <= bytes.size() && accessor.count <= bytes.size() &&
                      start + accessor.count * stride + size <= bytes.size() + stride;
    if (!fits) throw Error("the scene file is cut off");
    return {bytes.data() + start, stride, accessor.count};
}

std::vector<std::uint32_t> GltfDocument::readIndices(int accessorIndex, std::size_t corners) const {
    const int componentType = entry(_model.accessors, accessorIndex).componentType;
    const int size = tinygltf::GetComponentSizeInBytes(std::uint32_t(componentType));
    // An unknown type has a size below 1, and a double has 8 bytes, too many for the numbers
    // filled below.
    if (size < 1 || size > 4) throw Error("the scene file holds indices of a kind that is not read");
    const Elements source = elements(accessorIndex, componentType, TINYGLTF_TYPE_SCALAR, std::size_t(size));
    std::vector<std::uint32_t> indices(source.count);
    for (std::size_t i = 0; i < source.count; ++i) {
        // Fills the low bytes of a number that starts as 0, which relies on a little-endian
        // machine: the bytes 2C 01 give 300.
        std::memcpy(&indices[i], source.first + i * source.stride, std::size_t(size));
        if (indices[i] >= corners) throw Error("the scene file holds a triangle without a corner");
    }
    if (indices.size() % 3 != 0) throw Error("the scene file holds half a triangle");
    return indices;
}

Transform restOf(const tinygltf::Node& node) {
    Transform rest;
    // What the file leaves out keeps the value that a new Transform has.
    for (std::size_t i = 0; i < node.translation.size() && i < 3; ++i)
        rest.translation[int(i)] = float(node.translation[i]);
    for (std::size_t i = 0; i < node.scale.size() && i < 3; ++i)
        rest.scale[int(i)] = float(node.scale[i]);
    if (node.rotation.size() == 4) {
        const auto& r = node.rotation;
        // glTF stores x, y, z, w, while this constructor takes w first.
        rest.rotation = glm::quat(float(r[3]), float(r[0]), float(r[1]), float(r[2]));
    }
    return rest;
}

}
