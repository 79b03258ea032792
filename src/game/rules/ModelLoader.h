#pragma once

#include "engine/models/KXGEModelLoader.h"

class ModelLoader : public KXGEModelLoader {
public:
    /// Nothing is copied: the assets that ship with the program are read where they lie.
    void copyFirstLaunchAssets(Callback<> success, Callback<> error, Progress progress = {}) override;

protected:
    void init() override;
    std::string getInstallationVersion() const override;
    std::string getAppConfigURL() const override;
    std::string getCommonAssetsPath() const override;
    std::shared_ptr<KXGEAppConfigVO> getConfigVO() const override;
    std::unique_ptr<IKXGEAdapter<KXGEAppConfigVO>> getAppConfigAdapter() const override;
    std::shared_ptr<KXGEGlobalModel> getGlobalModel() const override;
    std::unique_ptr<IKXGEAdapter<KXGEGlobalModel>> getGlobalModelAdapter() const override;
};
