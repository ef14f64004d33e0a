/*
 * Keeps the equipment, wings and attire of another player and offers them to the avatar code as an
 * IAvatarProvider. Subclasses supply the face and call Dress with what the server sent; the avatar
 * manager is then made from this object when it is first read.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>How somebody else looks, on his page or on a podium.</summary>
public abstract class OtherHero : IAvatarProvider
{
    readonly Dictionary<EquipType, Equipment> _wear_equipment_dic = [];

    public MsgCheckUserWings? Wings_Data { get; private set; }
    public int Fashion_Attire_Id { get; private set; }

    /// <summary>Made on first use: most podiums are never looked at.</summary>
    public AvatarResManager Avatar_ResManager => _res_manager ??= new(this, AvatarType.IDLE);

    /// <summary>
    /// Set back to null by Dress, so a figure built from earlier clothes is not used again.
    /// </summary>
    AvatarResManager? _res_manager;

    public Equipment? CheckUserEquipment(EquipType slot) => _wear_equipment_dic.GetValueOrDefault(slot);

    public string GetEquipAvatarPath(EquipType equip_type) => UserEquipmentManager.AvatarPathOf(CheckUserEquipment(equip_type), equip_type);

    public virtual GameProperty GetWingsType() => (GameProperty)(Wings_Data?.now_equipped ?? 0);

    public int GetFashionAttireId() => Fashion_Attire_Id;

    public abstract string GetFace();

    protected void Dress(MsgWearEquipmentProvider? worn, MsgCheckUserWings? wings, int attire_id)
    {
        // Each piece goes under its own type, so of two for one slot the later wins; a piece that
        // Initialize turns down is skipped.
        foreach (var msg in worn?.equip_list ?? [])
            if (new Equipment().Initialize(msg) is { } piece) _wear_equipment_dic[piece.Equip_Type] = piece;
        (Wings_Data, Fashion_Attire_Id, _res_manager) = (wings ?? Wings_Data, attire_id, null);
    }
}
