namespace Corvel;

/// <summary>Hears how an update of the packs goes. Sizes are megabytes.</summary>
public interface IAssetBundleManager
{
    void OnVersionFileNeedDownload(Version version);
    void OnAllUpdateSucc();
    void OnDontNeedUpdate();
    void OnDownloadVersionSucc(Version version);
    void OnDownloadError(string msg);
    void OnDownloadVersionError(Version version, float max_size_m);
    void OnDownloadProgress(float progress, float m, float max_size_m);
    void OnDownloadStart(Version version);
}
