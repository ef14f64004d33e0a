using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>Runes that were taken fly from where they were offered into the pouch, which bulges.</summary>
sealed class SkyTowerRuneFlight
{
    const float FLYING_DURATION = 0.5f, FLYING_END_SCALE = 0.3f, BULGE = 1.25f;
    const string SOUND = "rune_set.opus";

    readonly SkyTowerRuneSelectUITpl[] _rune_list;
    readonly Vector3[] _rune_start_pos;
    readonly Transform _pouch;

    public SkyTowerRuneFlight(UIBinder[] places, Transform pouch)
    {
        _rune_list = Array.ConvertAll(places, x => x.GameObject.AddComponentIfNeeded<SkyTowerRuneSelectUITpl>());
        _rune_start_pos = Array.ConvertAll(places, x => x.Transform.LocalPosition);
        _pouch = pouch;
    }

    /// <param name="taken">An index of the offer, or <see cref="SkyTowerManager.ALL_RUNES"/>.</param>
    public void Fly(List<SkyTowerRune> offer, int taken)
    {
        for (var i = 0; i < offer.Count && i < _rune_list.Length; i++)
            // a single rune was shown in the middle
            if (taken == i || taken == SkyTowerManager.ALL_RUNES) Fly(_rune_list[i], offer[i], _rune_start_pos[offer.Count == 1 ? 1 : i]);
        SoundManager.Instance.PlaySound(SOUND, false, 1, FLYING_DURATION);
    }

    public void Stop()
    {
        foreach (var cell in _rune_list)
        {
            Tween.Kill(cell.Transform);
            cell.GameObject.Active = false;
        }
    }

    void Fly(SkyTowerRuneSelectUITpl cell, SkyTowerRune rune, Vector3 start)
    {
        Tween.Kill(cell.Transform);
        cell.GameObject.Active = true;
        cell.InitView(rune, 0, null);
        (cell.Transform.LocalPosition, cell.Transform.LocalScale) = (start, Vector3.One);
        Tween.Scale(cell.Transform, new(FLYING_END_SCALE), FLYING_DURATION);
        // cells and pouch have one parent, so both ends are in the same space
        Tween.Move(cell.Transform, _pouch.LocalPosition, FLYING_DURATION).With(Ease.InQuad).Then(() => Land(cell));
    }

    void Land(SkyTowerRuneSelectUITpl cell)
    {
        cell.GameObject.Active = false;
        _pouch.LocalScale = new(BULGE);
        Tween.Scale(_pouch, Vector3.One, 0.3f).With(Ease.OutBack);
    }
}
