using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>What happens between two waves.</summary>
public interface IFightWaveTransition
{
    void Init(IFightField field, FightSceneConfig config);
    void PlayTransition(IFightField field);
    /// <summary>True while it runs, and in the frame in which it tells the field that it is over.</summary>
    bool OnUpdate(float dt);
}

/// <summary>A background that moves on with each wave. As many copies stand side by side as the fight needs.</summary>
public sealed class ParallelScene : Component, IFightWaveTransition
{
    /// <summary>Copies overlap by this much, so that no seam shows.</summary>
    const float OVERLAP = 0.1f;

    /// <summary>The layers of each copy. The first is this object; all stay from fight to fight.</summary>
    readonly List<List<ParallelSceneLayer>> _copies = [];
    IFightField _fight_field = null!;
    FightSceneConfig _config = new();
    float _move_delta, _screen_width, _move_speed = 1;

    public void Init(IFightField field, FightSceneConfig config)
    {
        (_fight_field, _config, _move_delta) = (field, config, 0);
        ResetPosition();
        LoadSubScenes();
    }

    /// <summary>The first wave looks at the left half of the picture.</summary>
    public void ResetPosition()
    {
        Transform.LocalPosition = Vector3.Zero;
        _screen_width = Transform.ToWorld(Vector3.UnitX * (_config.scene_width / 2f)).X - Transform.Position.X;
        Transform.Position += Vector3.UnitX * (_screen_width / 2);
        foreach (var layers in _copies)
            foreach (var layer in layers) layer.Transform.LocalPosition = layer.Transform.LocalPosition with { X = layer.Pos_X };
    }

    public void LoadSubScenes()
    {
        var scene_count = Math.Max(1, (int)MathF.Ceiling(_fight_field.GetWaveCount() / (float)Math.Max(1, _config.screen_count)));
        for (var i = 0; i < _copies.Count; i++)
            foreach (var layer in _copies[i]) layer.GameObject.Active = i < scene_count;
        while (_copies.Count < scene_count) Register(_copies.Count == 0 ? GameObject : PrefabLoadManager.Instance.LoadSync(_config.GetPrefabPath(), Transform));
    }

    public void PlayTransition(IFightField field) => _move_delta = _screen_width;

    public bool OnUpdate(float dt)
    {
        if (_move_delta <= 0) return false;
        _move_delta -= _move_speed * dt;
        if (_move_delta <= 0) _fight_field.OnWaveTransition(); // also when the last step fits exactly
        else
            foreach (var layers in _copies)
                foreach (var layer in layers) layer.OnUpdate(dt);
        return true;
    }

    void Register(GameObject? copy)
    {
        var (index, layers) = (_copies.Count, new List<ParallelSceneLayer>());
        copy?.GetAllBelow(layers);
        foreach (var layer in layers)
        {
            layer.Transform.LocalScale = Vector3.One;
            layer.Transform.LocalPosition = Vector3.UnitX * ((_config.scene_width - OVERLAP) * index);
            layer.Pos_X = index * _config.scene_width;
            _move_speed = Math.Max(_move_speed, layer.Speed);
        }
        _copies.Add(layers);
    }
}
