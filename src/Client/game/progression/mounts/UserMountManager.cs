/*
 * Holds the player's mounts and the level, rank and progress they share, and answers what the
 * screens and red dots ask. Data is pulled when a scene is entered and again before the dialog
 * opens; pushes and syncs update single records in between. Attributes are summed from level, rank
 * and owned mounts at each call, and MOUNT_ATTR_CHANGE tells listeners to ask again. The requests
 * are in the other half of the class.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The stable and the one level and rank of all its mounts, as the server reports them.</summary>
public sealed partial class UserMountManager : GameSingleton<UserMountManager>, IGameSingleton, IEnterSceneAction
{
    public const int OPEN_ONE_KEY_TRAIN_LEVEL = 30;

    /// <summary>
    /// Set by the first pull, or at once while mounts are still locked; IsReady reports it.
    /// </summary>
    bool _is_initialized;
    /// <summary>Null until it is read from the store.</summary>
    bool? _set_one_key_train;

    public int Level { get; set; }
    public int Stage { get; set; }
    /// <summary>Hundredths of the next level.</summary>
    public int Progress { get; set; }
    public int Ride_Id { get; set; }
    /// <summary>In the order of the stable.</summary>
    public OrderedDictionary<int, MountInfo> Mount_Info_Dic { get; } = [];

    /// <summary>
    /// Compares for equality with the highest configured level.
    /// </summary>
    public bool Max_Level => Level == MountUpgradeConfigManager.Instance.Max_Level;
    public bool Need_Advance => IfNeedAdvance(Level);
    /// <summary>
    /// Counted through the whole stable at each read.
    /// </summary>
    public int Owned_Count => Mount_Info_Dic.Values.Count(x => x.Is_Owned);

    static bool Is_Open => FuncUnlockManager.Instance.IsOpen(FunctionType.MOUNT);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.MOUNT, 2, 0);

    public void SceneAction()
    {
        if (_is_initialized) return;
        RegisterEvent();
        // While mounts are locked there is nothing to fetch, and without this flag IsReady would
        // stay false.
        if (Is_Open) PullBaseData(null);
        else _is_initialized = true;
    }

    public bool IsReady() => _is_initialized;

    /// <summary>
    /// Resets everything kept for one player, the one-key choice included, since it is stored under
    /// the player's Uid.
    /// </summary>
    public void Clear()
    {
        (Level, Stage, Progress, Ride_Id, _is_initialized, _set_one_key_train) = (0, 0, 0, 0, false, null);
        Mount_Info_Dic.Clear();
    }

    public void RegisterEvent()
    {
        // Listens only while mounts are locked; OnUnlockFunction detaches itself once they open.
        if (!Is_Open) ClientEventManager.Instance.Attach(ClientEventDef.FUNC_UNLOCK, OnUnlockFunction);
    }

    /// <summary>
    /// The dialog opens from the callback, after the fresh data has been unpacked.
    /// </summary>
    public void OpenUIDialog() => PullBaseData(() => PopUpManager.Instance.LeadTo(MountUIDialog.Instance));

    public MountInfo? GetMsgMountInfoById(int mount_id) => Mount_Info_Dic.TryGetValue(mount_id, out var info) ? info : null;

    /// <summary>
    /// True exactly at the limit: with a limit_level of 40, level 40 needs an advance and 39 does
    /// not. A rank without config gives false.
    /// </summary>
    public bool IfNeedAdvance(int level) => MountAdvanceConfig.Get(Stage)?.limit_level == level;

    /// <summary>A new table at each call.</summary>
    public Dictionary<GameProperty, int> GetAllAttr()
    {
        // The book table is built anew at each call, so adding level and rank to it alters nothing
        // that is stored.
        var all = GetBookAttrDic();
        if (MountUpgradeConfig.Get(Level) is { } level)
        {
            _AddAttrValue(all, GameProperty.ATTACK, level.attack);
            _AddAttrValue(all, GameProperty.DEFENSE, level.defense);
            _AddAttrValue(all, GameProperty.HP, level.hp);
        }
        if (MountAdvanceConfig.Get(Stage) is { } stage) _AddAttrValue(all, GameProperty.SPEED, stage.speed);
        return all;
    }

    public Dictionary<GameProperty, int> GetBookAttrDic()
    {
        var book = new Dictionary<GameProperty, int>();
        // Only owned mounts count, and equal attributes add up: two mounts with 10 attack each
        // give 20. A mount without config gives nothing.
        foreach (var info in Mount_Info_Dic.Values.Where(x => x.Is_Owned))
            foreach (var (property, value) in MountConfig.Get(info.Id)?.GetAttrDictionary() ?? []) _AddAttrValue(book, property, value);
        return book;
    }

    public bool CanSetOneKeyTrain() => Level >= OPEN_ONE_KEY_TRAIN_LEVEL;

    /// <summary>
    /// Read from the store once, then answered from memory. Nothing stored counts as off.
    /// </summary>
    public bool GetOneKeyTrainSet() => _set_one_key_train ??= EncryptLocalSave.GetInt(GetOneKeyTrainLocalSetKey(), 0) == 1;

    public void ChangeOneKeyTrainSet(bool sign)
    {
        // An unchanged choice is not written again.
        if (sign == GetOneKeyTrainSet()) return;
        _set_one_key_train = sign;
        EncryptLocalSave.SetInt(GetOneKeyTrainLocalSetKey(), sign ? 1 : 0);
    }

    public bool CheckReddot() => Is_Open && (CheckTrainAndAdvanceRedDot() || CheckBookRedDot());

    /// <summary>
    /// At the top level that is no rank limit this falls to CheckTrainRedDot, which is then false.
    /// </summary>
    public bool CheckTrainAndAdvanceRedDot() => Need_Advance ? CheckAdvanceRedDot() : CheckTrainRedDot();

    public bool CheckAdvanceRedDot() => MountAdvanceConfig.Get(Stage)?.Cost_Thing is { Is_Affordable: true };

    public bool CheckTrainRedDot() => !Max_Level && MountUpgradeConfig.Get(Level)?.Cost_Thing is { Is_Affordable: true };

    public bool CheckBookRedDot()
    {
        // One mount that can be unlocked and paid for is enough.
        foreach (var (_, info) in Mount_Info_Dic)
            if (CheckCanUnlock(info)) return true;
        return false;
    }

    /// <summary>
    /// Needs both a met condition and an affordable cost; a null info or a mount without cost gives
    /// false.
    /// </summary>
    public static bool CheckCanUnlock(MountInfo? info) =>
        info is { State: MountInfoState.MOUNT_CAN_UNLOCK } && MountConfig.Get(info.Id)?.Unlock_Cost_Thing is { Is_Affordable: true };

    /// <summary>
    /// Merges the given records and leaves other mounts alone. It raises no event, so callers tell
    /// the listeners themselves where needed.
    /// </summary>
    public void UnpackChangedMountInfos(MsgMountInfos? msg)
    {
        foreach (var record in msg?.mount_info_list ?? []) Keep(record);
    }

    public void UpdateMountInfo(List<MsgMountInfo> msg_list)
    {
        // Ids not yet in the stable are dropped, so a sync never adds a mount.
        var known = msg_list.FindAll(x => Mount_Info_Dic.ContainsKey(x.id));
        known.ForEach(Keep);
        if (known.Count > 0) TellAttributes();
    }

    static string GetOneKeyTrainLocalSetKey() => User.Instance.Uid + "_ONE_KEY_TRAIN_SET";

    /// <summary>
    /// A property not yet in the table starts from 0.
    /// </summary>
    static void _AddAttrValue(Dictionary<GameProperty, int> attr_dictionary, GameProperty property, int value) =>
        attr_dictionary[property] = attr_dictionary.GetValueOrDefault(property) + value;

    static void TellAttributes() => ClientEventManager.Instance.Update(ClientEventDef.MOUNT_ATTR_CHANGE);

    void OnUnlockFunction(object? data)
    {
        // The event comes for other functions as well, and those must not detach the handler.
        if (data is not FunctionType.MOUNT) return;
        TellAttributes();
        ClientEventManager.Instance.Detach(ClientEventDef.FUNC_UNLOCK, OnUnlockFunction);
    }

    void _UnpackMountData(MsgMount? msg)
    {
        // An empty answer keeps the former values.
        if (msg is not null) (Level, Stage, Progress, Ride_Id) = (msg.level, msg.stage, msg.progress, msg.ride_id);
    }

    void _UnpackMountInfos(MsgMountInfos? msg)
    {
        // Cleared first because Keep would refuse to replace records that are already owned; after
        // this the list from the server stands as it came.
        Mount_Info_Dic.Clear();
        UnpackChangedMountInfos(msg);
    }

    /// <summary>A push can be overtaken by the answer to an unlock, and a mount never leaves.</summary>
    void Keep(MsgMountInfo record)
    {
        // Replacing a known id keeps its place in the order, and a new id goes to the end.
        if (GetMsgMountInfoById(record.id) is not { Is_Owned: true }) Mount_Info_Dic[record.id] = new(record.id, record.state, record.progress, record.target);
    }
}
