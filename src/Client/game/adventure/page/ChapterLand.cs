using Corvel;
using Engine;

/// <summary>The land in which the next stage lies: what is seen behind the hill, and the hill with the trail.</summary>
public sealed class ChapterLand : UITemplate
{
    [Stored] public Image View = null!, Hill = null!;

    string _name = "";

    protected override void WhenEnabled()
    {
        ListenWhileEnabled(ClientEventDef.ADVENTURE_UPDATE, Draw);
        Draw(null);
    }

    void Draw(object? _)
    {
        var stage = AdventureConfig.Get(AdventureManager.Instance.Cur_Adventure);
        if (AdventureChapterConfig.Get(stage?.chapter_id ?? 0)?.land is not { } name || name == _name) return;
        _name = name;
        UnLoadAll(); // the land before
        var pictures = LoadAsset<Atlas>($"Assets/Res/BundleRes/Textures/Land/{name}/atlas_Land.spriteatlas");
        View.Sprite = pictures?.Find("view/" + name);
        Hill.Sprite = pictures?.Find("hill/" + name);
    }
}
