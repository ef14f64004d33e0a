/*
 * Ties the shop's main menu button to its dialog, and turns a navigation link into the product
 * type that the dialog gets as its parameter.
 */
using Corvel;
using ServerCommon;

public sealed class ShopMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_mall;
    public override FunctionType Function => FunctionType.SHOP;

    public override void Open(object? param) => PopUpManager.Instance.AddPopUp(ShopMainUIDialog.Instance, param);

    public override void Follow(UINavigationType link)
    {
        // A link that is none of these three opens nothing.
        if (link == UINavigationType.Nav_Shop_Item) Open(ShopProductType.ITEM);
        else if (link == UINavigationType.Nav_Shop_Gold) Open(ShopProductType.COIN);
        else if (link == UINavigationType.Nav_Shop_Diamond) Open(ShopProductType.DIAMOND);
    }
}
