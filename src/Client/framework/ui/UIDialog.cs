namespace Corvel;

/// <summary>A window over the page. Its settings differ from these only where its layout says so.</summary>
public class UIDialog : UITemplate
{
    /// <summary>A tap on the dark closes it.</summary>
    public virtual bool Click_Mask_Close => true;
    /// <summary>Seconds after the show before such a tap counts.</summary>
    public virtual float Mask_Close_Delay => 0;
    /// <summary>Once hidden it is not kept for the next time.</summary>
    public virtual bool Close_Go_Die => false;
    /// <summary>Seconds that a hidden dialog is kept.</summary>
    public virtual int Close_SomeTime_Go_Die => 300;
}
