/*
 * Keeps wanted values apart from shown ones: focus calls, drags and a followed transform place the
 * target, and zoom calls set paras._cameraSize. Update then reads the input, lets the followed
 * transform override it, and brings the camera's size and then its position nearer to those goals.
 * Settings live in paras, and parasSave holds a second set that Save writes and Load brings back.
 * Init must come before calls that use the camera or the target.
 */
using System;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>
/// Pans and zooms a camera over a flat world. The camera chases an invisible target, which stays so far inside the bounds that
/// nothing beyond them is seen. Its owner calls <see cref="Init"/> once and <see cref="Update"/> in every frame.
/// </summary>
public partial class CameraController2D
{
    public sealed class CameraParas
    {
        /// <summary>Sizes are half the height of the view.</summary>
        public float _cameraSize, _cameraSizeDefault = 5, _cameraSizeMin = 3, _cameraSizeMax = 6;
        public float _minX, _maxX, _minY, _maxY;
        public float _zoomSensitivityMul = 4.6f, _moveSensitivityMul = 1, _moveSpeedMul = 20, _zoomSpeedMul = 20;
        public bool _supportZoom, freeBounds;
        public Vector3 position;

        public void CopyTo(CameraParas target)
        {
            // Copies the public fields by reflection, so a new public field is included by itself,
            // while a property would be left out.
            foreach (var field in typeof(CameraParas).GetFields()) field.SetValue(target, field.GetValue(this));
        }
    }

    const float _positionZ = -50;

    public GameObject? dragObject;

    readonly CameraParas parasSave = new();
    Camera _camera = null!;
    Transform? followTransform;
    Vector3 _offset;

    public CameraParas paras { get; private set; } = new();
    public bool enabledCtrl { get; set; }
    public Transform? camTransform { get; private set; }
    public Transform targetTransform => dragObject!.Transform;

    public void Init(Camera? camera, float minX, float maxX, float minY, float maxY, float orthographicSize, float orthographicSizeMin,
        float orthographicSizeMax, float moveSensitivityMul = 1, float zoomSensitivityMul = 4.6f, float moveSpeedMul = 20, float zoomSpeedMul = 20)
    {
        _camera = camera ?? Camera.Main ?? throw new InvalidOperationException("There is no main camera to control.");
        (camTransform, enabledCtrl, _offset) = (_camera.Transform, true, default);
        // Wheel and pinch zoom only when both limits are given; SetCameraZoom does not look at
        // this flag.
        paras = new CameraParas { _supportZoom = orthographicSizeMin != 0 && orthographicSizeMax != 0 };
        _camera.Size = paras._cameraSize = paras._cameraSizeDefault = orthographicSize;
        (paras._cameraSizeMin, paras._cameraSizeMax) = (orthographicSizeMin, orthographicSizeMax);
        (paras._minX, paras._maxX, paras._minY, paras._maxY) = (minX, maxX, minY, maxY);
        (paras._moveSensitivityMul, paras._zoomSensitivityMul) = (moveSensitivityMul, zoomSensitivityMul);
        (paras._moveSpeedMul, paras._zoomSpeedMul) = (moveSpeedMul, zoomSpeedMul);
        // A repeated Init uses the same target object again.
        dragObject ??= new GameObject("DragTarget");
        MoveTarget(default);
        (_dragging, _last_pos, inertia) = (false, default, default);
        // Gives Load a valid state even before the first Save.
        paras.CopyTo(parasSave);
    }

    /// <summary>
    /// Lets go of the followed transform and stops the glide, since either would move the target
    /// away again in the next Update. Without immediately, the camera gets there by easing.
    /// </summary>
    public void FocusPosition(Vector3 worldPosition, bool immediately, bool freeBounds)
    {
        (followTransform, inertia, paras.freeBounds) = (null, default, freeBounds);
        MoveTarget(freeBounds ? worldPosition : ApplyBoundsForDragObj(worldPosition));
        if (immediately) _camera.Transform.Position = targetTransform.Position + _offset;
    }

    public void FocusPositionImmediately(Vector3 worldPosition) => FocusPosition(worldPosition, true, false);

    /// <summary>
    /// Only remembers whom to follow; Update moves the target there in each frame until a focus on
    /// a position clears it.
    /// </summary>
    public void FocusPosition(Transform followTransform, bool immediately) => this.followTransform = followTransform;

    public void FocusPosition(Vector3 worldPosition, float cameraZoom, bool immediately, bool freeBounds)
    {
        FocusPosition(worldPosition, immediately, freeBounds);
        SetCameraZoom(cameraZoom, immediately);
    }

    /// <summary>
    /// Sets the size to reach, held within the limits: with 3 and 6, a request for 8 becomes 6.
    /// Unless immediately is set, Update eases towards it.
    /// </summary>
    public void SetCameraZoom(float cameraSize, bool immediately)
    {
        // A camera without limits keeps its size: they would make it 0.
        if (paras._cameraSizeMax > 0) paras._cameraSize = Math.Min(Math.Max(cameraSize, paras._cameraSizeMin), paras._cameraSizeMax);
        if (immediately) _camera.Size = paras._cameraSize;
    }

    /// <summary>
    /// Goes back to paras.position, usually after Load, which by itself does not move the target.
    /// While a followed transform is alive it decides the position, and only the zoom is applied.
    /// </summary>
    public void ResumeFocus(bool immediately)
    {
        if (!followTransform.IsAlive()) FocusPosition(paras.position, immediately, false);
        SetCameraZoom(paras._cameraSize, immediately);
    }

    /// <summary>
    /// Takes the size shown at this moment, not the one aimed for, so a zoom still under way stops
    /// here.
    /// </summary>
    public void Save(bool savePosOnly = false)
    {
        (paras.position, paras._cameraSize) = (targetTransform.Position, _camera.Size);
        paras.CopyTo(parasSave);
    }

    /// <summary>
    /// Writes to the saved set alone; paras learns of the position only through Load.
    /// </summary>
    public void SavePos() => parasSave.position = targetTransform.Position;

    public void Load() => parasSave.CopyTo(paras);

    /// <summary>
    /// The offset is added after the bounds are applied, so it can carry the view past them.
    /// </summary>
    public void SetCameraOffset(Vector3 vector3) => _offset = vector3;

    public float GetCameraNowSize() => _camera.Size;

    public Vector2 GetCameraPosition() => _camera.Transform.Position.AsVector2();

    public Vector3 GetCameraLocalScale() => _camera.Transform.LocalScale;

    public void Update()
    {
        if (!camTransform.IsAlive()) return;
        if (enabledCtrl) HearTouches();
        // Comes after the touches, so a followed transform wins over a drag in the same frame.
        if (followTransform.IsAlive()) MoveTarget(ApplyBoundsForDragObj(followTransform.Position));
        // The size goes first because the bounds in UpdatePosition depend on it.
        _camera.Size += (paras._cameraSize - _camera.Size) * PartOfTheWay(paras._zoomSpeedMul);
        UpdatePosition();
    }

    /// <summary>Where the view is larger than the world, the lower bound wins.</summary>
    protected virtual Vector3 ApplyBoundsForDragObj(Vector3 p)
    {
        // Half the height and half the width of the view. At size 5 on a screen twice as wide as
        // high, wide is 10, and bounds of -30 to 30 leave -20 to 20 for X.
        var (high, wide) = (_camera.Size, _camera.Size * Device.ScreenWidth / Device.ScreenHeight);
        return new(Math.Max(paras._minX + wide, Math.Min(p.X, paras._maxX - wide)), Math.Max(paras._minY + high, Math.Min(p.Y, paras._maxY - high)), p.Z);
    }

    protected virtual Vector3 ApplyBoundsForCamera() => ApplyBoundsForDragObj(targetTransform.Position);

    protected virtual void UpdateDrag(Vector3 delta) => MoveTarget(ApplyBoundsForDragObj(targetTransform.Position + delta * paras._moveSensitivityMul));

    protected virtual void UpdatePosition()
    {
        targetTransform.Position += UpdateInertia();
        // Clamped again here, because the glide just added and a changed size can put the target's
        // position out of bounds.
        var goal = (paras.freeBounds ? targetTransform.Position : ApplyBoundsForCamera()) + _offset;
        _camera.Transform.Position = Vector3.Lerp(_camera.Transform.Position, goal, PartOfTheWay(paras._moveSpeedMul));
    }

    /// <summary>
    /// Each move of the target by a caller ends here, so a Z that is passed in has no effect.
    /// </summary>
    void MoveTarget(Vector3 to) => targetTransform.Position = to with { Z = _positionZ };

    /// <summary>
    /// The share of the remaining way to cover in this frame: 0.02 seconds at speed 20 give 0.4.
    /// The cap at 1 keeps a long frame from overshooting the goal.
    /// </summary>
    static float PartOfTheWay(float speed) => Math.Clamp(Clock.Delta * speed, 0, 1);
}
