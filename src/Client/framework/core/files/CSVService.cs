/*
 * Loads a table as a text asset through AssetManager and lets CsvText split it into rows; a given
 * bundle name becomes the folder before the file name.
 */
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Fetches tables out of the packs. A missing one has no rows.</summary>
public sealed class CSVService
{
    static CSVService? _instance;

    static CSVService() => FreshStart.Join(() => _instance = null);

    public static CSVService getInstance() => _instance ??= new CSVService();

    public DataTable FetchRows(string file_name, string asset_bundle_name = "", bool is_editor = false)
    {
        var name = string.IsNullOrEmpty(asset_bundle_name) ? file_name : asset_bundle_name + "/" + file_name;
        // With is_editor set, no manager or no asset, the reader gets an empty text.
        var asset = is_editor ? null : AssetManager.Instance?.loadSync<TextAsset>(PathUtils.GetCsvPath(name));
        return CsvText.Read(asset?.Text ?? "", name);
    }

    public List<string> parseLine(string line) => CsvText.SplitLine(line);
}
