/*
 * Reads the places, roots and camera out of the field's template once, when the component wakes,
 * and answers questions about positions from them afterwards. The field is moved to its own spot
 * first, as the positions are stored in world space. The boss's land is loaded apart from this for
 * each hunt, under Scene_Root, and kept for as long as the scene's name stays the same. The camera
 * is fitted again at each change of the screen.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A hunter's place: where he comes in, and where he fights.</summary>
public sealed record BountyFightPos(Vector3 Birth_Pos, Vector3 Fight_Pos)
{
    public static BountyFightPos Of(Transform slot)
    {
        var points = BountyFightFieldManger.ChildrenOf(slot);
        // The first child is where he comes in and the second where he fights. A slot with fewer
        // than two serves as both, so he has no way to walk.
        return points.Count < 2 ? new(slot.Position, slot.Position) : new(points[0].Position, points[1].Position);
    }
}

/// <summary>What the field's template brings, and the boss's land.</summary>
public sealed partial class BountyFightFieldManger
{
    const float SUPER_HEIGHT_SIZE = 24.5f;

    List<Vector3> _attacker_positions = [], _defender_positions = [];
    List<BountyFightPos> _fight_positions = [];
    GameObject? _bg_map;
    string _scene_name = "";
    /// <summary>
    /// The camera's size as the template has it, read before the first fitting, so that each later
    /// fitting starts from the same value.
    /// </summary>
    float _orthographic_size;

    public Camera Camera { get; private set; } = null!;
    public Transform Scene_Root { get; private set; } = null!;
    public Transform Dynamic_Root { get; private set; } = null!;
    public Vector3 Birth_Attacker { get; private set; }
    public Vector3 Birth_Defender { get; private set; }

    public Transform GetDynamicRoot() => Dynamic_Root;

    public Vector3 GetBirthPos(bool is_attacker) => is_attacker ? Birth_Attacker : Birth_Defender;

    public Vector3 GetFightPosition(int index, bool is_attacker)
    {
        // The boss's side has one place in use, so the index does not matter.
        if (!is_attacker) return _defender_positions[0];
        if (_fight_units_base.Count == 1) return (_attacker_positions[0] + _attacker_positions[^1]) / 2;
        // The cast turns a negative index into a huge number, so one test catches both ends: -1
        // and an index past the last place both give place 0.
        return _attacker_positions[(uint)index < _attacker_positions.Count ? index : 0];
    }

    public Vector3 GetFightAssistDisplayPosition(int index, bool is_attacker) => default;

    public Vector3 GetFightAssistFightPosition(bool is_attacker) => default;

    /// <summary>For stomps alone: with five hunters, critical hits would never let the picture rest.</summary>
    public void Shake() => Camera.Get<CameraShake>()?.Kick();

    public void SetFieldPosition() => Transform.LocalPosition = Transform.LocalPosition with { X = (int)FieldTypePosX.BOUNTY };

    public void OnScreenChange() => DeviceUtils.SetFightCamera(Camera, _orthographic_size, SUPER_HEIGHT_SIZE);

    internal static List<Transform> ChildrenOf(Transform parent)
    {
        var children = new List<Transform>();
        foreach (var child in parent.Children) children.Add(child);
        return children;
    }

    protected override void WhenWoken()
    {
        // From here on the static Instance finds this field and does not load another.
        _instance = this;
        GameObject.Name = "BountyFightField";
        SetFieldPosition(); // before any place is read
        Camera = GameObject.GetBelow<Camera>()!;
        (Scene_Root, Dynamic_Root, _orthographic_size) = (Node("SceneRoot"), Node("DynamicRoot"), Camera.Size);
        (Birth_Attacker, Birth_Defender) = (Node("Birth_Attacker").Position, Node("Birth_Defender").Position);
        // Both lists are made from the same slots in the same order, so one index means the same
        // slot in either.
        var slots = ChildrenOf(Node("Attacker_positions"));
        (_attacker_positions, _fight_positions) = (slots.ConvertAll(x => x.Position), slots.ConvertAll(BountyFightPos.Of));
        _defender_positions = ChildrenOf(Node("Defender_positions")).ConvertAll(x => x.Position);
        OnScreenChange();
        // Undone in WhenDestroyed, so that a destroyed field is not told of screen changes.
        this.RegisterScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    /// <summary>
    /// The template must have a node of each name asked for; the ! only quiets the compiler and
    /// checks nothing.
    /// </summary>
    Transform Node(string name) => Transform.FindDeep(name)!;

    void LoadScene(BountyBossConfig boss)
    {
        // A hunt in the same scene keeps its map. Clearing the field between hunts empties
        // Dynamic_Root, while the map hangs under Scene_Root.
        if (boss.scene_name == _scene_name) return;
        _bg_map?.Destroy();
        (_bg_map, _scene_name) = (PrefabLoadManager.Instance.LoadSync(boss.GetPrefabPath(), Scene_Root), boss.scene_name);
    }
}
