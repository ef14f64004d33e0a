using System.Globalization;
using Corvel;
using Engine;
using Vantrel;

/// <summary>
/// An item: a kind, an id within the kind and a count. Every reward, price and possession is one. Items are shared by
/// reference, and adding, merging and multiplying change them in place: whoever sums up items of a table sums up copies.
/// </summary>
public class ThingBase(ThingType type, int id, long count, string extend = "")
{
    public ThingType Type { get; set; } = type;
    public int Id { get; set; } = id;
    public long Count { get; set; } = count;
    public string Extend { get; set; } = extend;

    /// <summary>How much of it the player has, if it is something to pay with.</summary>
    public virtual long Held => 0;

    public bool Is_Affordable => Held >= Count;

    /// <summary>Name, picture and quality. Kinds with a table of their own look their row up here, when it is first needed.</summary>
    protected virtual IThingRow? Row => KindRow;

    /// <summary>The row of the whole kind.</summary>
    protected IThingRow? KindRow => ThingConfig.Get((int)Type);

    /// <summary>Called once when the server has given the item. Counts come on their own way.</summary>
    public virtual void Give(bool show_effect) { }

    /// <summary>Some kinds have a dialog that tells all about them. The others show a bubble.</summary>
    public virtual bool ShowDialog() => false;

    public virtual string GetPrefix() => "";

    public virtual Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetItemIcon(row.icon) : null;

    public virtual string ToNormalizeString() => Count.ToString(CultureInfo.InvariantCulture);

    public virtual string ToLocalizedString(string? format, int rate) => (Count * rate).ToString(format, CultureInfo.InvariantCulture);

    public virtual string ToNandLString() => $"{ToNormalizeString()}({ToLocalizedString(null, 1)})";

    public virtual string GetName() => Row?.name ?? "";

    public virtual long GetCount() => Count;

    public virtual Sprite? GetQualityBg() => Row is { } row ? IconManager.Instance.GetQualityItem((QualityType)row.quality) : null;

    public virtual string GetDesc() => Row?.intro ?? "";

    /// <summary>A mark in the corner of the cell.</summary>
    public virtual Sprite? GetPromptImage() => null;

    public virtual Color GetQualityColor() => ColorOf(Row);

    public virtual void Add(long count) => Count += count;

    /// <summary>0: shown without one.</summary>
    public virtual int GetLevel() => 0;

    /// <summary>An effect over the picture.</summary>
    public virtual GameObject? GetParticle() => null;

    public ThingBase Copy() => (ThingBase)MemberwiseClone();

    /// <summary>Takes in the count of the same item. False, and nothing changes, for another.</summary>
    public virtual bool Merge(ThingBase other)
    {
        if (other.Type != Type || other.Id != Id) return false;
        Count += other.Count;
        return true;
    }

    /// <summary>As tables and messages write it.</summary>
    public virtual string ToPackString() => string.Create(CultureInfo.InvariantCulture, $"{(int)Type}#{Id}#{Count}");

    /// <summary>A frame that takes the place of the common one.</summary>
    public virtual Sprite? GetNormalFrame() => null;

    public virtual int GetQuality() => Row?.quality ?? 1;

    /// <summary>Changes the item itself.</summary>
    public static ThingBase operator *(ThingBase thing, int num)
    {
        thing.Count *= num;
        return thing;
    }

    protected static Color ColorOf(IThingRow? row) => row is null ? CommonColor.COLOR_QUALITY_WHITE : ColorUtils.GetColor((QualityType)row.quality);
}
