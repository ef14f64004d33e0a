/*
 * Sets the grey of the camera on its own object from BOUNTY_CAMERA_GRAY events, listening only
 * while it is enabled.
 */
using Engine;
using ServerCommon;

/// <summary>Greys the field while the player's own hero is down.</summary>
public sealed class BountyCameraGray : Component
{
    protected override void WhenEnabled()
    {
        // A grey left from before is taken off at each enabling.
        Get<Camera>()?.Grey = false;
        FightManager.Instance.AddListener(FightEventType.BOUNTY_CAMERA_GRAY, OnGray);
    }

    protected override void WhenDisabled() => FightManager.Instance.RemoveListener(FightEventType.BOUNTY_CAMERA_GRAY, OnGray);

    void OnGray(FightEvent e) => Get<Camera>()?.Grey = ((FightEventBountySetCameraGray)e).Set_Gray;
}
