/*
 * Holds one player's answers from the server and turns their packed texts into places. Unpack
 * takes the basic answer and stamps the time that IsDataOverdate measures from; gems and relics
 * are stored later by CheckUserManager. The place getters share Entry, which splits a text at '|'
 * and '#': in "0#12#3|1#0#0" relic place 0 gives id 12 at level 3, and place 1 gives 0 and 0.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>What the server has told of another player. Gems and relics come only when they are asked for.</summary>
public sealed class CheckUserData(string uid) : OtherHero
{
    /// <summary>
    /// In seconds: data stamped at 1000 is still good at 1300 and overdue at 1301.
    /// </summary>
    public const int Over_Date_Time = 300;

    /// <summary>
    /// Starts as an empty message, so the getters below can be read before the first Unpack.
    /// </summary>
    MsgUserBasicDataProvider _basics = new();

    public string Uid => uid;
    public int Last_Sync_Time { get; private set; }
    public string Name => _basics.user_name;
    public int Level => _basics.level;
    public string Society_Name => _basics.society_name;
    public GuildRole Society_Pos => (GuildRole)_basics.society_pos;
    public int Guild_Icon => _basics.guild_icon;
    public int Title_Id => _basics.title_id;
    public long Fight_Power { get; private set; }
    public int Scene_Id { get; private set; }

    /// <summary>Rates are fractions.</summary>
    public MsgPropertyProvider Property { get; private set; } = new();
    public MsgPropertyAddProvider Property_Add_Provider { get; private set; } = new();
    public MsgCheckUserMount? Mount_Data { get; private set; }
    public MsgCheckUserPartners? Partner_Data { get; private set; }
    public MsgUserGemBaseInfo? Gem_Data { get; internal set; }
    public MsgCheckUserRelic? Relic_Data { get; internal set; }

    /// <summary>
    /// Parts that the message leaves out keep their former value, while power, scene and time are
    /// overwritten each time. Gems and relics are set to null, so HasFuncData turns false and they
    /// are asked for again after a refresh.
    /// </summary>
    public void Unpack(MsgProvideData msg)
    {
        (Fight_Power, Scene_Id, Last_Sync_Time) = (msg.fight_power, msg.fashion_scene_data, TimeUtil.Now);
        _basics = msg.basic_data ?? _basics;
        (Property, Property_Add_Provider) = (msg.property ?? Property, msg.property_add ?? Property_Add_Provider);
        (Mount_Data, Partner_Data, Gem_Data, Relic_Data) = (msg.mount_data ?? Mount_Data, msg.partner_data ?? Partner_Data, null, null);
        // Comes with a new avatar manager on the next read, since Dress drops the old one.
        Dress(msg.equip_data, msg.wings_data, msg.fashion_attire_data);
    }

    public override string GetFace() => _basics.portrait_id;

    public bool IsDataOverdate() => Last_Sync_Time + Over_Date_Time < TimeUtil.Now;

    public bool IsFuncOpen(FunctionType function) => _basics.open_funcs.Contains(function);

    /// <summary>
    /// Tells whether a request can be skipped, not whether there is something to show: mount, wings
    /// or partner data may be null and the answer is still true.
    /// </summary>
    public bool HasFuncData(FunctionType function) => function switch
    {
        FunctionType.GEM => Gem_Data is not null,
        FunctionType.RELICS => Relic_Data is not null,
        _ => true,
    };

    /// <summary>
    /// Hides the wings on the figure while the function is closed; Wings_Data itself stays as it
    /// was.
    /// </summary>
    public override GameProperty GetWingsType() => IsFuncOpen(FunctionType.WINGS) ? base.GetWingsType() : GameProperty.NONE;

    /// <summary>Places count from 1; 0 for an empty one.</summary>
    public int GetGemByPos(int pos) => Entry(Gem_Data?.wear_gems, pos, 2)?[1] ?? 0;

    /// <summary>Places count from 0; relic 0 for an empty one.</summary>
    public (int Id, int Level) GetRelicByPos(int pos) => Entry(Relic_Data?.equipped_relics_and_level, pos, 3) is { } entry ? (entry[1], entry[2]) : default;

    /// <summary>A place that he has not named is locked.</summary>
    public CheckUserPartnerSlavePosInfo GetSlaveByPos(int pos) => new(string.Join('#', Entry(Partner_Data?.slave_battle_pos, pos, 4) ?? [pos, 0, 0, 0]));

    /// <summary>The last sound entry for a place in a text such as "0#12#3|1#0#0".</summary>
    static List<int>? Entry(string? text, int pos, int length) => (text ?? "").Split('|')
        .Select(x => x.Split('#').TakeWhile(y => int.TryParse(y, out _)).Select(int.Parse).ToList())
        .LastOrDefault(x => x.Count >= length && x[0] == pos);
}
