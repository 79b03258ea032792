#pragma once

#include <algorithm>
#include <functional>
#include <type_traits>
#include <vector>

namespace core {

// Lists of units, templates and records are searched by one of their members everywhere. As the second
// parameter serve a field, a method or any function: findBy(heroes, &KXGEHeroVO::id, "dovan-1").

/// The first element whose member equals the wanted value, or an empty one.
template <class List, class Member, class Wanted>
typename List::value_type findBy(const List& list, Member member, const Wanted& wanted) {
    for (const auto& element : list)
        if (element && std::invoke(member, element) == wanted) return element;
    return {};
}

/// Removes the first element whose member equals the wanted value.
template <class T, class Member, class Wanted>
bool removeBy(std::vector<T>& list, Member member, const Wanted& wanted) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const T& element) {
        return element && std::invoke(member, element) == wanted;
    });
    if (found == list.end()) return false;
    list.erase(found);
    return true;
}

/// A new list of the elements that pass the test.
template <class List, class Test>
std::vector<typename List::value_type> filtered(const List& list, Test test) {
    std::vector<typename List::value_type> passed;
    for (const auto& element : list)
        if (std::invoke(test, element)) passed.push_back(element);
    return passed;
}

/// A new list of what the member or function gives for each element.
template <class List, class Member>
auto mapped(const List& list, Member member) {
    std::vector<std::decay_t<decltype(std::invoke(member, *std::begin(list)))>> results;
    for (const auto& element : list)
        results.push_back(std::invoke(member, element));
    return results;
}

template <class List, class Wanted>
bool contains(const List& list, const Wanted& wanted) {
    return std::find(std::begin(list), std::end(list), wanted) != std::end(list);
}

}
