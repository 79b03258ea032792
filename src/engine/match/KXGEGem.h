#pragma once

#include "engine/match/KXGECounterModifier.h"
#include "kxengine/KXGem.h"

/// A gem that may clear its line or its colour, and that may carry a token.
class KXGEGem : public KXGem {
public:
    static constexpr int META_TYPE_GEM = 0;
    static constexpr int META_TYPE_SPECIAL = 1;     // clears the colour with which it is swapped
    static constexpr int META_TYPE_SPECIAL_HOR = 2; // clears its row
    static constexpr int META_TYPE_SPECIAL_VER = 3; // clears its column

    using KXGem::KXGem;

    const std::string& id() const { return _id; }

    /// A special gem's label is "special", whatever it was made of.
    const std::string& type() const override;
    void setType(const std::string& label) override;

    int metaType() const { return _metaType; }
    /// The field alone: applyMetatype() shows it.
    void setMetaType(int metaType) { _metaType = metaType; }
    bool isLine() const { return _metaType == META_TYPE_SPECIAL_HOR || _metaType == META_TYPE_SPECIAL_VER; }
    virtual void applyMetatype();

    const KXGEBaseModifierPtr& modifier() const { return _modifier; }
    void setModifier(KXGEBaseModifierPtr modifier);
    bool hasModifier() const { return _modifier != nullptr; }
    /// Tells the token, if it counts, whose turn begins. True when its effects are due.
    bool updateModifierCounter(int turn);
    /// A counter that still runs keeps a line gem quiet.
    bool hasCounterActive() const;
    /// Locks the gem until the side's next turn.
    virtual void addCounterModifier(int turn);

    void destroy() override;

protected:
    void updateTextruesZIndexes() override;
    /// The token's picture goes, the token stays.
    void removeModifier();
    /// Sets the lock up and puts it on the gem.
    void setLock(const std::shared_ptr<KXGECounterModifier>& lock, int turn);

private:
    static std::string generateIdClass();

    std::string _id = generateIdClass();
    int _metaType = META_TYPE_GEM;
    KXGEBaseModifierPtr _modifier;
};

using KXGEGemPtr = std::shared_ptr<KXGEGem>;
