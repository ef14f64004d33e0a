using System.Globalization;

namespace Corvel;

/// <summary>How far loading or a download has come; megabytes count 1,024,000 bytes.</summary>
public struct LoadingProgressData(float percent, float downloaded_size_m, float total_size_m)
{
    /// <summary>From 0 to 1.</summary>
    public float percent = percent;
    public float downloaded = downloaded_size_m;
    public float total = total_size_m;
    /// <summary>Stands under the bar.</summary>
    public string progressStr = "";

    public void UpdateDownloadProgress(LoadingProgressData data)
    {
        (percent, downloaded, total) = (data.percent, data.downloaded, data.total);
        progressStr = string.Format(CultureInfo.InvariantCulture, "{0:F1}M/{1:F1}M", downloaded, total);
    }

    public void UpdatePercent(float percent)
    {
        this.percent = percent;
        progressStr = "";
    }
}
