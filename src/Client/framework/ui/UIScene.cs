namespace Corvel;

/// <summary>A whole page of the game, below all dialogs.</summary>
public class UIScene : UITemplate
{
    public virtual void OnShowScene()
    {
        if (IsShow()) return;
        LayerManager.Instance.AddToLayer(this, LayerType.SCENE);
        SetVisible(true);
    }

    public virtual void OnHideScene()
    {
        LayerManager.Instance.AddToLayer(this, LayerType.HIDE);
        SetVisible(false);
    }
}
