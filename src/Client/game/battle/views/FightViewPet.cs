using Engine;

/// <summary>A figure that comes whole from its template: monster, boss or partner. It also plays without a unit.</summary>
public sealed class FightViewPet : FightViewBase
{
    protected override void OnAwake() => TakeOver(GameObject.GetBelow<Animator>());
}
