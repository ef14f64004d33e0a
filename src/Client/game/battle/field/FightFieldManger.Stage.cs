/*
 * Holds the stage of the field: its cameras, the spots where units stand, and the backgrounds.
 * WhenWoken reads the template once and copies its places into fields and lists, from which
 * GetFightPosition and its neighbours answer. LoadScene runs at the start of each replay, after
 * Play has set _param. It picks the background and decides whether there is a _wave_transition,
 * which EachFrame then drives between waves. The cameras are fitted at waking and again on each
 * screen change.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>What the field's template brings, and the backgrounds: cameras, roots and the places where units stand.</summary>
public sealed partial class FightFieldManger
{
    const float SUPER_HEIGHT_SIZE = 25;

    /// <summary>By their paths. Each is loaded once and then only shown or hidden.</summary>
    readonly Dictionary<string, GameObject> _bg_map = [];
    /// <summary>
    /// The order of the children under the template's node gives the index. A list stays empty when
    /// its node is missing.
    /// </summary>
    List<Vector3> _attacker_positions = [], _defender_positions = [], _attacker_assist_positions = [], _defender_assist_positions = [];
    /// <summary>Positions 0 and 1 with the leader in front, then those with the hero in front.</summary>
    List<Vector3> _attacker_led_positions = [], _defender_led_positions = [];
    CameraShake? _impulse_source;
    /// <summary>
    /// The template's values, read at waking. FitResolution and Time_Scale reckon from them and not
    /// from the current ones, so repeated changes don't add up.
    /// </summary>
    float _orthographic_size, _impulse_definition;
    IFightWaveTransition? _wave_transition;
    /// <summary>Of each copy of the background; the first is the background itself.</summary>
    readonly List<FightScenery> _sceneries = [];

    public Camera? Camera { get; private set; }
    /// <summary>Draws one unit above the fight screen while its skill is highlighted.</summary>
    public Camera? Camera_HighLight { get; private set; }
    public Transform Scene_Root { get; private set; } = null!;
    public Transform Dynamic_Root { get; private set; } = null!;
    public Vector3 Birth_Attacker { get; private set; }
    public Vector3 Birth_Defender { get; private set; }
    public Vector3 Boss_Place { get; private set; }
    public Vector3 Assist_Fight_Pos_Attacker { get; private set; }
    public Vector3 Assist_Fight_Pos_Defender { get; private set; }

    public Transform GetDynamicRoot() => Dynamic_Root;

    public Vector3 GetBirthPos(bool is_attacker) => is_attacker ? Birth_Attacker : Birth_Defender;

    /// <summary>Who fights alone stands in the middle of his side, a boss farther back. A leader stands nearer to the eye than his hero, who would hide him.</summary>
    public Vector3 GetFightPosition(int index, bool is_attacker)
    {
        // Only a pair with a partner and a full list of four places ends here. A leader whose
        // Position is 1 and an index of 1 give 2 + 1, the last of the four; a larger index is
        // clamped to the same place.
        if (LeaderOf(is_attacker) is { } leader && (is_attacker ? _attacker_led_positions : _defender_led_positions) is { Count: 4 } led)
            return led[(leader.Position == 0 ? 0 : 2) + int.Clamp(index, 0, 1)];
        var places = is_attacker ? _attacker_positions : _defender_positions;
        if (places.Count == 0) return Transform.Position;
        // No group, or one that isn't a single unit, takes the common places. With three of them,
        // index 5 gives the third and -1 the first.
        if (GroupOf(is_attacker)?.Fight_Units is not { Count: 1 } alone) return places[int.Clamp(index, 0, places.Count - 1)];
        // With the outer places at X 2 and X 6, a lone unit stands at 4.
        return alone.GetAt(0).Value.Is_Boss ? Boss_Place : (places[0] + places[^1]) / 2;
    }

    public Vector3 GetFightAssistDisplayPosition(int index, bool is_attacker)
    {
        var places = is_attacker ? _attacker_assist_positions : _defender_assist_positions;
        // The cast turns a negative index into a huge number, -1 into 4294967295, so one
        // comparison refuses both ends.
        return (uint)index < places.Count ? places[index] : Vector3.Zero;
    }

    public Vector3 GetFightAssistFightPosition(bool is_attacker) => is_attacker ? Assist_Fight_Pos_Attacker : Assist_Fight_Pos_Defender;

    public void SetHighLightCameraActive(bool active) => Camera_HighLight?.GameObject.Active = active;

    public void Shake() => _impulse_source?.Kick();

    public void SetFieldPosition() => Transform.LocalPosition = Transform.LocalPosition with { X = (int)FieldTypePosX.FIGHT };

    public void OnScreenChange() => FitResolution();

    protected override void WhenWoken()
    {
        _instance = this;
        SetFieldPosition(); // before any place is read
        GameObject.Name = "FightField";
        (Camera, Camera_HighLight) = (Transform.Find("Camera")?.Get<Camera>(), Transform.Find("Camera_HighLight")?.Get<Camera>());
        SetHighLightCameraActive(false);
        _impulse_source = Camera?.Get<CameraShake>();
        (_impulse_definition, _orthographic_size) = (_impulse_source?.Duration ?? 0, Camera?.Size ?? 0);
        (Scene_Root, Dynamic_Root) = (Node("SceneRoot"), Node("DynamicRoot"));
        LoadPositions();
        FitResolution();
        this.RegisterScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    /// <summary>
    /// A partner counts as leader only in a group of exactly two. Otherwise this is null and
    /// GetFightPosition goes on to the common places.
    /// </summary>
    FightUnit? LeaderOf(bool is_attacker) =>
        GroupOf(is_attacker)?.Fight_Units is { Count: 2 } pair ? pair.Values.FirstOrDefault(x => x.Unit_Type == FightUnitType.PARTNER) : null;

    /// <summary>
    /// A node that the template lacks is made under the field, so both roots exist after waking.
    /// </summary>
    Transform Node(string name) => Transform.Find(name) ?? new GameObject(name, Transform).Transform;

    void LoadPositions()
    {
        (Birth_Attacker, Birth_Defender, Boss_Place) = (PlaceOf("Birth_Attacker"), PlaceOf("Birth_Defender"), PlaceOf("Boss"));
        (Assist_Fight_Pos_Attacker, Assist_Fight_Pos_Defender) = (PlaceOf("AssistFight_Attacker"), PlaceOf("AssistFight_Defender"));
        (_attacker_positions, _defender_positions) = (LoadFightPositions("Attacker_positions"), LoadFightPositions("Defender_positions"));
        (_attacker_led_positions, _defender_led_positions) = (LoadFightPositions("AttackerLed_positions"), LoadFightPositions("DefenderLed_positions"));
        _attacker_assist_positions = LoadFightPositions("AttackerAssist_positions");
        _defender_assist_positions = LoadFightPositions("DefenderAssist_positions");
    }

    /// <summary>
    /// A place that the template lacks falls back to the field's own position.
    /// </summary>
    Vector3 PlaceOf(string name) => (Transform.FindDeep(name) ?? Transform).Position;

    List<Vector3> LoadFightPositions(string parent_name)
    {
        var places = new List<Vector3>();
        if (Transform.FindDeep(parent_name) is { } parent)
            foreach (var child in parent.Children) places.Add(child.Position);
        return places;
    }

    void FitResolution()
    {
        DeviceUtils.SetFightCamera(Camera, _orthographic_size, SUPER_HEIGHT_SIZE);
        DeviceUtils.SetFightCamera(Camera_HighLight, _orthographic_size, SUPER_HEIGHT_SIZE);
    }

    void LoadScene(int key)
    {
        // Dropped before the early return below, or a fight without a background would keep the
        // transition of the last one.
        _wave_transition = null;
        _sceneries.Clear();
        // An unknown key takes the row of key 0. If that is missing too, path is null, every
        // loaded background is hidden and the fight goes on without one.
        var row = FightSceneConfig.Get(key) ?? FightSceneConfig.Get(0);
        var path = row?.GetPrefabPath();
        foreach (var (other, background) in _bg_map) background.Active = other == path;
        if (row is null || (_bg_map.GetValueOrDefault(path!) ?? PrefabLoadManager.Instance.LoadSync(path!, Scene_Root)) is not { } scene) return;
        _bg_map[path!] = scene;
        // An earlier fight may have scrolled the same prefab, so a row that doesn't scroll puts it
        // back to its start.
        if (row.is_parallel > 0) _wave_transition = scene.GetOrAdd<ParallelScene>();
        else scene.Get<ParallelScene>()?.ResetPosition();
        // Adds the copies that the waves ask for: 5 waves at a screen_count of 2 need 3. It comes
        // before the sceneries are gathered, or new copies would miss the chapter's look.
        _wave_transition?.Init(this, row);
        scene.GetAllBelow(_sceneries);
        if (_param?.Chapter is not { } chapter) return;
        foreach (var copy in _sceneries) copy.LookLike(chapter.Scene_Path);
    }
}
