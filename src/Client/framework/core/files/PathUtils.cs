/*
 * Builds asset paths by joining a fixed root, a folder for the kind of asset, the given name and
 * mostly an ending; nothing checks that the asset exists.
 */
namespace Corvel;

/// <summary>Where assets stand in the packs.</summary>
public static class PathUtils
{
    const string ROOT = "Assets/Res/BundleRes/";

    /// <summary>
    /// The name may hold subfolders: "Shop/Main" gives
    /// "Assets/Res/BundleRes/UIPrefabs/Shop/Main.prefab".
    /// </summary>
    public static string GetUIPrefabPath(string remaining_name) => ROOT + "UIPrefabs/" + remaining_name + ".prefab";
    public static string GetPrefabPath(string remaining_name) => ROOT + "Prefabs/" + remaining_name + ".prefab";
    public static string GetEffectPrefabPath(string remaining_name) => ROOT + "Prefabs/EffectPrefabs/" + remaining_name + ".prefab";
    /// <summary>
    /// Gives the same path as GetPrefabPath with "Fish/Fish/" before the name.
    /// </summary>
    public static string GetFishPrefabPath(string remaining_name) => ROOT + "Prefabs/Fish/Fish/" + remaining_name + ".prefab";
    /// <summary>The name brings its own ending.</summary>
    public static string GetAudioPath(string remaining_name) => ROOT + "Audio/Music@/" + remaining_name;
    public static string GetTexturePath(string remaining_name) => ROOT + "Textures/" + remaining_name + ".png";
    public static string GetAtlasPath(string remaining_name) => ROOT + "Textures//UI/" + remaining_name + ".spriteatlas";
    public static string GetShaderPath(string remaining_name) => ROOT + "Shaders$//UI/" + remaining_name + ".shader";
    public static string GetCsvPath(string file_name) => ROOT + "Config/" + file_name + ".csv";
}
