namespace ServerCommon;

/// <summary>The arithmetic of sprites that pull at one crop, for the server and every window.</summary>
public static class Picking
{
    public const int BEDS = 6, FULL_POWER = 100, FREE_SOWINGS = 5, NEIGHBOURS_STAY = 300;

    /// <summary>A tie goes to the owner.</summary>
    public static bool VisitorLeads(int owner_sprites, int visitor_sprites) => owner_sprites < visitor_sprites;

    public static float Factor(int power) => power switch { > 70 => 2, > 40 => 1, > 0 => 0.5f, _ => 0.01f };

    /// <summary>Of the leading side, whose factor it is: so many seconds of the crop's time pass in one.</summary>
    public static float Speed(float factor, int owner_sprites, int visitor_sprites) => factor * float.Max(0.5f, int.Abs(owner_sprites - visitor_sprites));

    /// <summary>Whole seconds; 0 where nothing moves.</summary>
    public static int SecondsLeft(float progress, int crop_time, float speed)
    {
        const double ROUNDING = 0.01; // or 59.99999 would be a second less than the bed shows
        var seconds = (1.0 - progress) * crop_time / speed;
        return double.IsFinite(seconds) ? (int)(seconds + ROUNDING) : 0;
    }

    /// <summary>On a straight line from what was done at the check to 1 at the finish.</summary>
    public static float Progress(float at_check, int check_time, int finish_time, int now) => finish_time <= check_time ? at_check
        : float.Clamp(at_check + (1 - at_check) * (now - check_time) / (finish_time - check_time), 0, 1);
}
