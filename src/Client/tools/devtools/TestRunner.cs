using Corvel;
using UIBinderGenerator;

/// <summary>The hero on his stage, to be turned with a finger. It lies over the hero page; its arrows only click.</summary>
public sealed class TestRunner : TestRunnerGen
{
    public static TestRunner? Instance => Single<TestRunner>();

    public void Switch()
    {
        if (IsShow()) FlowManager.Instance.RemoveFlow(this, false);
        else FlowManager.Instance.AddFlow(this);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        AvatarFieldManager.Instance?.Initialize();
        c_raw_image.GameObject.AddComponentIfNeeded<AvatarController>();
    }
}
