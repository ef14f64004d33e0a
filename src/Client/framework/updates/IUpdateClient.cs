namespace Corvel;

/// <summary>Hears how the download of a code patch goes. Sizes are megabytes.</summary>
public interface IUpdateClient
{
    void OnWebPatchInfoError();
    void OnWebPatchNeedDownload(Version version);
    void OnAllUpdateSucc(string file_name, string version);
    void OnDontNeedUpdate();
    void OnDownloadSucc(Version version);
    void OnDownloadError(Version version, float max_size_m);
    void OnDownloadProgress(Version version, float progress, float m, float max_size_m);
    void OnDownloadStart(Version version);
}
