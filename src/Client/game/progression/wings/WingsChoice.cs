using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>What both dialogs have: six tiles, and the chosen pair large with its name.</summary>
sealed class WingsChoice
{
    readonly Dictionary<GameProperty, WingsUITpl> _wings_dic = [];
    readonly Label _name;
    readonly Image _picture;

    /// <param name="name">Of the chosen pair.</param>
    /// <param name="picture">Of the chosen pair.</param>
    /// <param name="tapped">Runs when the player has chosen another one.</param>
    /// <param name="tiles">In the order of the resistances.</param>
    public WingsChoice(Label name, Image picture, Action tapped, params Component[] tiles)
    {
        (_name, _picture) = (name, picture);
        for (var i = 0; i < tiles.Length; i++)
        {
            var type = GameProperty.IGNORE_SUCK_BLOOD + i;
            _wings_dic[type] = tiles[i].GameObject.AddComponentIfNeeded<WingsUITpl>();
            _wings_dic[type].Init(type, x =>
            {
                Choose(x);
                tapped();
            });
        }
    }

    public GameProperty Chosen { get; private set; } = GameProperty.IGNORE_DODGE;
    public bool Is_Owned => Mine.WingsAlreadyUnlocked(Chosen);
    public bool Is_Worn => Chosen == Mine.Now_Equipped;

    public static string Standing => Lang.Get("WINGS_STAGE_LEVEL", "{stage}", Mine.Stage, "{level}", Mine.Level);

    static UserWingsManager Mine => UserWingsManager.Instance;

    public void Buy(Price price) => price.Pay(() => Mine.UnlockWings((int)Chosen), shows_way: true);

    public void ChooseWorn()
    {
        foreach (var (type, tile) in _wings_dic)
        {
            tile.SetLocked(!Mine.WingsAlreadyUnlocked(type));
            tile.SetWorn(type == Mine.Now_Equipped);
        }
        Choose(Mine.Now_Equipped);
    }

    /// <summary>What was bought is worn at once.</summary>
    public void Celebrate() => _wings_dic.GetValueOrDefault(Mine.Now_Equipped)?.Unlock();

    void Choose(GameProperty chosen)
    {
        Chosen = chosen;
        foreach (var (type, tile) in _wings_dic) tile.SetSelect(type == chosen);
        if (WingsTypeConfigManager.Instance.GetWingsTypeConfig(chosen) is not { } row) return;
        _name.Text = row.name;
        _picture.SetImage(IconManager.Instance.GetWingsIcon(row.icon));
    }
}
