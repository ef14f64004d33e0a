using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>The server sends the player away. Whoever does not answer leaves all the same.</summary>
[ProcHandler(ProcDefination.Offline)]
public sealed class OfflineHandler : IProcHandler
{
    const string OFFLINE_SCHEDULER = "OFFLINE_SCHEDULER";
    const int SECONDS_TO_READ = 10;

    public void Handle(NetData packet)
    {
        NotifyService.Instance.Destroy(); // or it would come back, and be sent away again
        CommonAlertUIDialog.ShowAlert(Lang.Get("OFFLINE_TIP"), confirm_action: Leave);
        Scheduler.Instance?.RegisterOnce(OFFLINE_SCHEDULER, PlatformHelper.ExitApplication, SECONDS_TO_READ);
    }

    static void Leave()
    {
        Scheduler.Instance?.Remove(OFFLINE_SCHEDULER);
        PlatformHelper.ExitApplication();
    }
}
