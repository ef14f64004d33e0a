using Corvel;
using UIBinderGenerator;

/// <summary>The game's one list of what the loading scene fetches, and of the layout of each interface class.</summary>
public sealed class CommonAssetLoaderManager : AssetLoaderManagerBase
{
    static CommonAssetLoaderManager? _instance;

    static CommonAssetLoaderManager() => FreshStart.Join(() => _instance = null);

    CommonAssetLoaderManager()
    {
        AddPrefab("Role/RoleBase");
        AddPrefab("Avatar/AvatarField");
        foreach (var name in SoundNameConfig.Instance.MAIN_BGM) AddCommonRes(PathUtils.GetAudioPath(name));
        foreach (var name in (string[])["Main/atlas_Main", "Item/atlas_Item", "Equipment/atlas_Equipment", "Quality/Item/atlas_Quality_Item", "Quality/Equipment/atlas_Quality_Equipment"])
            AddCommonRes(PathUtils.GetAtlasPath(name));
        foreach (var name in (string[])["cfg_user_level", "cfg_equipment_icon", "cfg_main_task", "cfg_title", "cfg_gift_online"]) AddCommonRes(PathUtils.GetCsvPath(name));
        foreach (var (name, layout, deferred) in LayoutRows.All) AddUIPrefab(layout, ClosedList.Find(name)!, deferred);
    }

    /// <summary>Made on first use, which reads the sound table; kept for the whole run.</summary>
    public static CommonAssetLoaderManager Instance => _instance ??= new();
}
