/*
 * Holds one change for each of four base attributes, set one at a time, and tells whether any of
 * them is other than zero.
 */
using ServerCommon;

/// <summary>How the base attributes have changed.</summary>
public struct PropertyDamageNumberData
{
    public int Attack { get; set; }
    public int Defense { get; set; }
    public int Speed { get; set; }
    public int HP { get; set; }

    public void SetPropertyChangeNumber(GameProperty prop, int value)
    {
        switch (prop)
        {
            case GameProperty.ATTACK: Attack = value; break;
            case GameProperty.DEFENSE: Defense = value; break;
            case GameProperty.SPEED: Speed = value; break;
            case GameProperty.HP: HP = value; break;
        }
    }

    /// <summary>
    /// Each value is compared by itself, so 5 attack with -5 defense is a change although the sum
    /// is 0.
    /// </summary>
    public readonly bool HadChange() => (Attack, Defense, Speed, HP) != default;
}
