using Corvel;
using UIBinderGenerator;

/// <summary>The hero alone on his stage, to be turned with a finger.</summary>
public sealed class TestRunner : TestRunnerGen
{
    public static TestRunner? Instance => Single<TestRunner>();

    protected override void OnAwake()
    {
        base.OnAwake();
        AvatarFieldManager.Instance?.Initialize();
        c_raw_image.GameObject.AddComponentIfNeeded<AvatarController>();
    }
}
