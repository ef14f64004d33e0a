/*
 * Gathers the filters for the automatic opening and hands them to UserChestManager.StartDelegate.
 * Showing the dialog fills the lists, reads the stored choices and then draws them; each tap
 * changes a field, and those fields are what is drawn, started with and saved. SaveSettings writes
 * them as twelve parts joined by '#', which ReadSettings finds by position, so the two must change
 * together. Holding the ironsmith card allows the iron exchange and the highest count.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>
/// What the automatic opening keeps, and how many chests it takes at once. The choices are kept for each player once the dialog is
/// closed by its cross or starts the opening.
/// </summary>
public sealed partial class ChestDelegateUIDialog : ChestDelegateUIDialogGen
{
    /// <summary>
    /// The number of parts in a stored string. One with any other number counts as nothing stored,
    /// so adding a setting sends players back to the defaults.
    /// </summary>
    public static int SETTING_COUNT { get; } = 12;
    const string ANY = "ARBITRARILY";

    /// <summary>
    /// These are both the options on offer and the check on stored values: NameOf turns a property
    /// outside its list into ANY.
    /// </summary>
    static readonly GameProperty[] _extras = [GameProperty.CRIT, GameProperty.DODGE, GameProperty.CONTINUES_HIT, GameProperty.HIT_BACK, GameProperty.STUN, GameProperty.SUCK_BLOOD],
        _ignores = [GameProperty.IGNORE_CRIT, GameProperty.IGNORE_DODGE, GameProperty.IGNORE_CONTINUES_HIT, GameProperty.IGNORE_HIT_BACK, GameProperty.IGNORE_STUN, GameProperty.IGNORE_SUCK_BLOOD];

    bool _attack_selected, _defence_selected, _health_selected, _speed_selected, _is_or_selected, _fight_power_selected, _arena_ticket_seleceted, _iron_auto_change;
    /// <summary>
    /// In _extra_select and _ignore_select 0 stands for ANY. _now_count_select_value is the list
    /// index of the chosen count, so always one less than it.
    /// </summary>
    int _quality_select = 1, _extra_select, _ignore_select, _delegate_count_selected = 1, _max_delegate, _now_count_select_value;
    string _settings = "";

    static string Key => User.Instance.Uid + "_Chest_Delegate_Setting";

    /// <summary>
    /// The order of these keys matters: the first is taken as the default quality, both when
    /// selecting and when deciding whether the player is filtering.
    /// </summary>
    static OrderedDictionary<QualityType, float>.KeyCollection Offered => ChestConfigManager.Instance.GetDropRateDictionary(UserChestManager.Instance.GetChestLevel()).Keys;

    /// <summary>He has touched one of the filters that are folded away at first.</summary>
    bool IsFiltering => _attack_selected || _defence_selected || _health_selected || _speed_selected || _is_or_selected || _arena_ticket_seleceted || _iron_auto_change
        || (_extra_select, _ignore_select, _quality_select) != (0, 0, (int)Offered.FirstOrDefault());

    static bool HasSmith => CardIronsmithWeeklyManager.Instance.IsIronsmithCard();

    protected override void OnAwake()
    {
        base.OnAwake();
        c_dropdown_delegate_count.Changed = OnCountChosen;
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Merely showing the dialog ends a running opening; the player has to start it again.
        if (UserChestManager.Instance.Is_Auto_Openning)
        {
            UserChestManager.Instance.StopDelegate();
            Prompt.AutoAlert(Lang.Get("CHEST_DELEGATE_STOPPED"));
        }
        // The options must exist before ReadSettings selects among them. ShowCounts follows the
        // reading because it may lower the count just read, and Unfold comes last because
        // IsFiltering looks at the fields.
        FillDropDowns();
        ReadSettings();
        ShowToggles();
        ShowCounts();
        Unfold(IsFiltering);
    }

    /// <summary>A card may have been bought meanwhile.</summary>
    protected override void _OnResume()
    {
        base._OnResume();
        // Only what depends on the card is drawn again; the settings are not reread, so choices
        // not yet saved survive.
        ShowToggles();
        ShowCounts();
    }

    protected override void _OnClickbutton_close()
    {
        SaveSettings();
        CloseDialog();
    }

    protected override void _OnClickButton_more()
    {
        PlayClick();
        Unfold(true);
    }

    protected override void _OnClickButton_auto_open()
    {
        PlayClick();
        if (UserMoneyManager.Instance.GetMoney(MoneyType.Box) <= 0)
        {
            UserMoneyManager.Instance.NotEnoughAlert(MoneyType.Box);
            return;
        }
        // Looking for arena tickets is refused while the player holds the most he can have. As
        // with missing boxes above, nothing is saved and the dialog stays open.
        if (_arena_ticket_seleceted && ArenaManager.Instance.GetArenaTicket() >= ArenaManager.Instance.GetMaxTicketCount())
        {
            Prompt.AutoAlert(Lang.Get("ARENA_TICKET_UP_TO_LIMIT"));
            return;
        }
        // The order differs from that of the saved string: here the two properties come before the
        // ticket and fight power flags. Most arguments are plain bools, so the compiler would not
        // notice two that were swapped.
        UserChestManager.Instance.StartDelegate(_quality_select, _attack_selected, _defence_selected, _health_selected, _speed_selected, _is_or_selected, _extra_select, _ignore_select,
            _arena_ticket_seleceted, _fight_power_selected, _delegate_count_selected, _iron_auto_change);
        // Must come before the report below, which sends the _settings string renewed here.
        SaveSettings();
        CloseDialog();
        TADataSubmitUtils.SendStartDelegateChest(_settings);
    }

    protected override void _OnClickbtn_chest_card()
    {
        PlayClick();
        CardIronsmithWeeklyManager.Instance.OpenUIDialog();
    }

    protected override void _OnClickToggle_attack(bool state) => Take(out _attack_selected, state);
    protected override void _OnClickToggle_defense(bool state) => Take(out _defence_selected, state);
    protected override void _OnClickToggle_hp(bool state) => Take(out _health_selected, state);
    protected override void _OnClickToggle_speed(bool state) => Take(out _speed_selected, state);
    protected override void _OnClickToggle_fightpower(bool state) => Take(out _fight_power_selected, state);
    protected override void _OnClickToggle_arena_text(bool state) => Take(out _arena_ticket_seleceted, state);

    protected override void _OnClickToggle_or(bool state)
    {
        Take(out _is_or_selected, state);
        ShowMode();
    }

    protected override void _OnClickToggle_iron_auto_change(bool state)
    {
        // Without the card, switching on yields false, which differs from the state tapped, so the
        // toggle is put back and the reason is shown. Switching off always agrees and returns
        // early.
        Take(out _iron_auto_change, state && HasSmith);
        if (_iron_auto_change == state) return;
        c_toggle_iron_auto_change.SetQuietly(false);
        Prompt.AutoAlert(Lang.Get("CHEST_DELEGATE_IRON_SMITH_TIP"));
    }

    static void Take(out bool choice, bool state)
    {
        PlayClick();
        choice = state;
    }

    /// <summary>The qualities are those of the chest's present level.</summary>
    void FillDropDowns()
    {
        // A choice arrives as the text of its option and is parsed back, so options have to bear
        // the exact names of the enum.
        t_commondropdown_quality.InitView(DropDownType.CHEST_DELEGATE, x => ChooseQuality(Enum.Parse<QualityType>(x)));
        t_commondropdown_quality.ClearOptions();
        foreach (var quality in Offered)
        {
            t_commondropdown_quality.AddOpiton($"{quality}", font_color: Color.White); // the gradient tints it
            // The option has to be added first, since its text is looked up by name.
            EquipmentFontManager.Instance.SetEquipFont(quality, t_commondropdown_quality.GetOptionSdfText($"{quality}"));
        }
        FillProperties(t_commondropdown_extra, _extras, x => _extra_select = x);
        FillProperties(t_commondropdown_ignore, _ignores, x => _ignore_select = x);
    }

    void ChooseQuality(QualityType quality)
    {
        _quality_select = (int)quality;
        EquipmentFontManager.Instance.SetEquipFont(quality, t_commondropdown_quality.c_text_chosen_option);
    }

    static void FillProperties(CommonDropDownUITpl into, GameProperty[] properties, Action<int> choose)
    {
        // ANY is no property and is kept as 0; other options are kept as the number of their
        // GameProperty.
        into.InitView(DropDownType.CHEST_DELEGATE, x => choose(x == ANY ? 0 : (int)Enum.Parse<GameProperty>(x)));
        into.AddOpiton(ANY);
        foreach (var property in properties) into.AddOpiton($"{property}");
    }

    void ReadSettings()
    {
        _settings = EncryptLocalSave.GetString(Key, "");
        var fields = _settings.Split('#');
        // When nothing usable is stored all flags are off except fight power, which starts on.
        // IsFiltering leaves that one out, so a new player sees the dialog folded.
        var stored = fields.Length == SETTING_COUNT;
        (_attack_selected, _defence_selected, _health_selected, _speed_selected) = (Flag(1), Flag(2), Flag(3), Flag(4));
        (_is_or_selected, _fight_power_selected, _arena_ticket_seleceted, _iron_auto_change) = (Flag(5), !stored || Flag(6), Flag(7), Flag(11) && HasSmith);
        // Raises a stored 0 or an unreadable number to 1. With nothing stored the field keeps its
        // value.
        if (stored) _delegate_count_selected = Math.Max(1, Number(8));
        SelectQuality(stored ? fields[0] : "");
        t_commondropdown_extra.InitSelect(NameOf(_extras, stored ? Number(9) : 0));
        t_commondropdown_ignore.InitSelect(NameOf(_ignores, stored ? Number(10) : 0));

        // Matches the text that string.Join writes for a true bool. Testing stored first keeps the
        // index within the array.
        bool Flag(int field) => stored && fields[field] == "True";

        // Called only when all twelve parts are there. Text that is no number gives 0, which
        // NameOf turns into ANY.
        int Number(int field) => int.TryParse(fields[field], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    static string NameOf(GameProperty[] offered, int property) => offered.Contains((GameProperty)property) ? $"{(GameProperty)property}" : ANY;

    /// <summary>A quality that the chest does not give any more becomes its lowest.</summary>
    void SelectQuality(string stored)
    {
        // The quality is stored as a number, which TryParse accepts, even one that no member has.
        // The Contains test therefore guards against odd values as well as against qualities no
        // longer offered.
        if (Enum.TryParse<QualityType>(stored, out var quality) && Offered.Contains(quality)) t_commondropdown_quality.InitSelect($"{quality}");
        else t_commondropdown_quality.InitSelect($"{Offered.FirstOrDefault()}");
    }

    void ShowToggles()
    {
        c_toggle_attack.SetQuietly(_attack_selected);
        c_toggle_defense.SetQuietly(_defence_selected);
        c_toggle_hp.SetQuietly(_health_selected);
        c_toggle_speed.SetQuietly(_speed_selected);
        c_toggle_or.SetQuietly(_is_or_selected);
        c_toggle_fightpower.SetQuietly(_fight_power_selected);
        c_toggle_arena_text.SetQuietly(_arena_ticket_seleceted);
        c_toggle_iron_auto_change.SetQuietly(_iron_auto_change);
        c_toggle_iron_auto_change.Get<Image>()!.Alpha = HasSmith ? 1 : 0.6f; // a tap explains
        ShowMode();
    }

    void Unfold(bool all)
    {
        c_button_more.GameObject.SetActiveIfNeeded(!all);
        c_panel_room.GameObject.SetActiveIfNeeded(all);
        c_panel_more.GameObject.SetActiveIfNeeded(all);
    }

    void ShowMode()
    {
        c_panel_or.GameObject.SetActiveIfNeeded(_is_or_selected);
        c_panel_and.GameObject.SetActiveIfNeeded(!_is_or_selected);
    }

    /// <summary>Counts that the chest does not allow yet are grey.</summary>
    void ShowCounts()
    {
        var choice = c_dropdown_delegate_count;
        // Emptied before the row is looked up, so a level without a row leaves the list empty.
        choice.Options.Clear();
        if (ChestConfig.Get(UserChestManager.Instance.GetChestLevel()) is not { } row) return;
        var most = ChestConfigManager.Instance.GetDelegateMaxCount();
        _max_delegate = HasSmith ? most : row.delegate_max_count;
        // Counts beyond the limit stay in the list: with 10 in all and 3 allowed, 4 to 10 are
        // grey, and choosing one tells the level it needs.
        for (var i = 1; i <= most; i++) choice.Options.Add($"<color={(i <= _max_delegate ? "#FFFFFF" : "#C8C8C8")}>{i}</color>");
        // Falls back to 1 and not to the limit: a stored 5 with 3 allowed becomes 1. This happens
        // when a card has run out, for instance.
        if (_delegate_count_selected > _max_delegate) _delegate_count_selected = 1;
        ShowCount();
    }

    void ShowCount()
    {
        // The list counts from 0, so a count of 3 is index 2.
        _now_count_select_value = _delegate_count_selected - 1;
        c_dropdown_delegate_count.SetQuietly(_now_count_select_value);
        c_dropdown_delegate_count.Caption = $"{_delegate_count_selected}";
        // The hint appears only while more could be chosen than is.
        c_text_allowed.Text = _delegate_count_selected < _max_delegate ? Lang.Get("CHEST_DELEGATE_COUNT_ALLOWED", "{count}", _max_delegate) : "";
    }

    void OnCountChosen(int index)
    {
        // The card may have come since the list was drawn, so the limit is raised before the
        // choice is judged.
        if (HasSmith) _max_delegate = ChestConfigManager.Instance.GetDelegateMaxCount();
        // With 3 allowed, index 2 is taken as a count of 3, while index 3 is refused with the
        // lowest level that allows 4.
        if (index < _max_delegate) _delegate_count_selected = index + 1;
        else Prompt.AutoAlert(Lang.Get("CHEST_DELEGATE_COUNT_PROMPT", "{param}", ChestConfigManager.Instance.GetDelegateMinLevel(index + 1)));
        // Needed after a refusal too: it sets the list back to the count that still holds.
        ShowCount();
    }

    void SaveSettings()
    {
        // The position is the format: quality is part 0, the count part 8, the two properties 9
        // and 10, the iron exchange 11. Moving one would make strings already stored read wrongly,
        // as their length would still fit.
        _settings = string.Join('#', _quality_select, _attack_selected, _defence_selected, _health_selected, _speed_selected, _is_or_selected, _fight_power_selected,
            _arena_ticket_seleceted, _delegate_count_selected, _extra_select, _ignore_select, _iron_auto_change);
        EncryptLocalSave.SetString(Key, _settings);
    }
}
