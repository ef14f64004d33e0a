/*
 * Chooses the dialogs that belong to a festival's type. FestivityUIFactory maps the type to one of
 * the singleton factories and passes each request on to it, and the factory hands out the shared
 * instance of its dialog. A type without a factory gives null all the way to the caller, which
 * must then open nothing.
 */
using Corvel;
using ServerCommon;

/// <summary>The dialogs in one festival's dress.</summary>
public interface IFestivityUIFactory
{
    UIDialog? GetFestivityDialog();

    UIDialog? GetActivityChallengeDialog();

    UIDialog? GetHoardUIDialog();
}

/// <summary>
/// Kept apart from IFestivityUIFactory because not every festival has this dialog:
/// NewbieSevenDayFactory offers it, HalloweenFactory does not.
/// </summary>
public interface INewActivityChallengeUIDialogFactory
{
    UIDialog? GetNewActivityChallengeDialog();
}

/// <summary>Lantern Nights.</summary>
public sealed class HalloweenFactory : Singleton<HalloweenFactory>, IFestivityUIFactory
{
    public UIDialog? GetFestivityDialog() => FestivityUIDialog.Instance;

    public UIDialog? GetActivityChallengeDialog() => ActivityChallengeUIDialog.Instance;

    public UIDialog? GetHoardUIDialog() => HoardUIDialog.Instance;
}

/// <summary>Blossom Fair.</summary>
public sealed class NewbieSevenDayFactory : Singleton<NewbieSevenDayFactory>, IFestivityUIFactory, INewActivityChallengeUIDialogFactory
{
    public UIDialog? GetFestivityDialog() => NewbieUIDialog.Instance;

    public UIDialog? GetActivityChallengeDialog() => NewbieActivityChallengeUIDialog.Instance;

    public UIDialog? GetHoardUIDialog() => NewbieHoardUIDialog.Instance;

    public UIDialog? GetNewActivityChallengeDialog() => NewActivityChallengeUIDialog.Instance;
}

/// <summary>A festival's id is also its type.</summary>
public sealed class FestivityUIFactory : Singleton<FestivityUIFactory>
{
    /// <summary>
    /// A new festival needs its own arm here; until then its dialogs come out as null, without an
    /// error.
    /// </summary>
    public IFestivityUIFactory? GetFactory(FestivityParentType type) => type switch
    {
        FestivityParentType.HALLOWEN => HalloweenFactory.Instance,
        FestivityParentType.NEWBIE_SEVEN_DAY => NewbieSevenDayFactory.Instance,
        _ => null,
    };

    public UIDialog? GetFestivityDialog(FestivityParentType type) => GetFactory(type)?.GetFestivityDialog();

    public UIDialog? GetActivityChallengeDialog(FestivityParentType type) => GetFactory(type)?.GetActivityChallengeDialog();

    public UIDialog? GetHoardUIDialog(FestivityParentType type) => GetFactory(type)?.GetHoardUIDialog();

    /// <summary>
    /// The cast fails softly, so HALLOWEN gives null here although it has a factory.
    /// </summary>
    public UIDialog? GetNewActivityChallengeDialog(FestivityParentType type) => (GetFactory(type) as INewActivityChallengeUIDialogFactory)?.GetNewActivityChallengeDialog();
}
