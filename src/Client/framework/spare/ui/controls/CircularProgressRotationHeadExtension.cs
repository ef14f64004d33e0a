/*
 * Sets the head's Z angle whenever the CircularProgress that refers to it reports a changed value.
 */
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Turns a marker along with the fill.</summary>
public sealed class CircularProgressRotationHeadExtension : CircularProgressExtension
{
    [Stored] public GameObject? head;
    [Stored] public float start_rotation;
    /// <summary>Against the clock.</summary>
    [Stored] public bool dir = true;

    public override void onValueChanged(float min, float max, float value)
    {
        var angle = (max - min) * value * 360 + min;
        // With min 0, max 1 and value 0.25 the angle is 90, added to start_rotation or, with dir
        // off, taken from it.
        head.OrNull()?.Transform.LocalAngles = new Vector3(0, 0, start_rotation + (dir ? angle : -angle));
    }
}
