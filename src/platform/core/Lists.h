#pragma once

#include <algorithm>
#include <functional>
#include <ranges>
#include <type_traits>
#include <vector>

namespace core {

// Lists of units, templates and records are searched by one of their members everywhere. As the second
// parameter serve a field, a method or any function: findBy(heroes, &KXGEHeroVO::id, "dovan-1").

/// The first element whose member equals the wanted value, or an empty one.
template <std::ranges::range List, class Member, class Wanted>
auto findBy(const List& list, Member member, const Wanted& wanted) {
    const auto found = std::ranges::find_if(
        list, [&](const auto& element) { return element && std::invoke(member, element) == wanted; });
    return found == std::ranges::end(list) ? std::ranges::range_value_t<List>() : *found;
}

/// Removes the first element whose member equals the wanted value.
template <class T, class Member, class Wanted>
bool removeBy(std::vector<T>& list, Member member, const Wanted& wanted) {
    const auto found = std::ranges::find_if(
        list, [&](const T& element) { return element && std::invoke(member, element) == wanted; });
    if (found == list.end()) return false;
    list.erase(found);
    return true;
}

/// A new list of the elements that pass the test.
template <std::ranges::range List, class Test>
auto filtered(const List& list, Test test) {
    std::vector<std::ranges::range_value_t<List>> passed;
    std::ranges::copy_if(list, std::back_inserter(passed), std::move(test));
    return passed;
}

/// A new list of what the member or function gives for each element.
template <std::ranges::range List, class Member>
auto mapped(const List& list, Member member) {
    std::vector<std::decay_t<std::invoke_result_t<Member, std::ranges::range_reference_t<const List>>>>
        results;
    for (const auto& element : list)
        results.push_back(std::invoke(member, element));
    return results;
}

template <std::ranges::range List, class Wanted>
bool contains(const List& list, const Wanted& wanted) {
    return std::ranges::find(list, wanted) != std::ranges::end(list);
}

}
