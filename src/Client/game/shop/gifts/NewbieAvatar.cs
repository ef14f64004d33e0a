/*
 * Turns the text fields of a newbie pack into a model name, position, rotation and scale. Update
 * overwrites the whole state, so one instance can serve pack after pack and tell whether the model
 * differs.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

/// <summary>Which model a welcome pack shows, and how it stands.</summary>
public sealed class NewbieAvatar
{
    const float RADIANS = 0.017453292f;

    public string Avatar_Name { get; private set; } = "";
    public string Avatar_Path => AvatarResManager.GetAvatarPrefabPath(Avatar_Name);

    /// <summary>The last update has brought another model.</summary>
    public bool Is_Avatar_Changed { get; private set; }

    public Vector3 Pos { get; private set; }
    public Quaternion Rotation { get; private set; } = Quaternion.Identity;
    public Vector3 Scale { get; private set; } = Vector3.One;

    public void Update(GiftNewbieConfig pack)
    {
        // Compared before the name is overwritten on the next line, or it would always be false.
        Is_Avatar_Changed = pack.show_avtar != Avatar_Name;
        Avatar_Name = pack.show_avtar;
        Pos = Read(pack.avtar_pos) ?? Vector3.Zero;
        // The config holds degrees: "0#90#0" gives a yaw of about 1.571, a quarter turn.
        var angles = (Read(pack.avtar_rotation) ?? Vector3.Zero) * RADIANS;
        Rotation = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        Scale = Read(pack.avtar_scale) ?? Vector3.One;
    }

    /// <summary>
    /// Parts that are no numbers are skipped, so "1##2#3" reads as (1, 2, 3). Fewer than three
    /// numbers give null, and the caller's default applies.
    /// </summary>
    static Vector3? Read(string text)
    {
        var numbers = new List<float>();
        foreach (var part in text.Split('#'))
            if (float.TryParse(part, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers is [var x, var y, var z, ..] ? new(x, y, z) : null;
    }
}
