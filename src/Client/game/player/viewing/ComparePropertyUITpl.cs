/*
 * Gives one line of the comparison its name and two values. The record picks one of three
 * readings, percentage, basic amount or rate, and does so in the same order for both players, so
 * the two values stay comparable. The cell only copies the three texts when the scroll view hands
 * it a record.
 */
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <param name="Is_Percent">Compares by how much a basic attribute is raised, in place of the attribute.</param>
public sealed record CheckUserInfoCompareData(GameProperty Property, CheckUserData Check_User, bool Is_Percent)
{
    /// <summary>
    /// Rests on the order of the enum: what is numbered up to DEFENSE is read as an amount, what
    /// comes after as a rate.
    /// </summary>
    bool Is_Basic => Property <= GameProperty.DEFENSE;

    /// <summary>
    /// ATTACK is looked up as "ATTACK", or as "ATTACK_PERCENT" in a percentage row.
    /// </summary>
    public string GetPropertyName() => Lang.Get(Property + (Is_Percent ? "_PERCENT" : ""));

    public string GetCheckValue() => Is_Percent ? Check_User.Property_Add_Provider.FormatAddPercent(Property)
        : Is_Basic ? NumberText.Of(Check_User.Property.GetBaseValue(Property)) : Rate(Check_User.Property.DataRevertToDic()[Property]);

    /// <summary>
    /// Empty while one's own Property_Manager is null.
    /// </summary>
    public string GetMyValue() => User.Instance.Property_Manager is not { } mine ? ""
        : Is_Percent ? MainPropertyUITpl.Percent(mine.GetBasePropertyAddPercent(Property))
        : Is_Basic ? NumberText.Of(mine.GetBaseProperty(Property)) : Rate(mine.GetExtraProperty(Property));

    static string Rate(float value) => PropertyUtil.FormatSpecialProperty(value, 2, true, false);
}

/// <summary>One attribute: his, and mine.</summary>
public sealed class ComparePropertyUITpl : ComparePropertyUITplGen, ICell<CheckUserInfoCompareData>
{
    public void ScrollCellContent(CheckUserInfoCompareData data)
    {
        GameObject.Name = $"Compare-{data.Property}";
        (c_text_name.Text, c_text_value.Text, c_text_valuemine.Text) = (data.GetPropertyName(), data.GetCheckValue(), data.GetMyValue());
    }
}
