using System;
using System.Numerics;

namespace Engine;

/// <summary>Place, turn and size of an object, and its place in the tree.</summary>
public class Transform : Component
{
    public Transform? Parent => throw new NotImplementedException();
    public int ChildCount => throw new NotImplementedException();
    /// <summary>Walks a snapshot: children may come and go meanwhile.</summary>
    public ChildWalk Children => throw new NotImplementedException();
    public int Index { get; set; }
    public Vector3 LocalPosition { get; set; }
    public Vector3 Position { get; set; }
    public Vector3 LocalAngles { get; set; }
    public Vector3 Angles { get; set; }
    public Vector3 LocalScale { get; set; } = Vector3.One;
    public Quaternion LocalRotation { get; set; }
    public Quaternion Rotation { get; set; }
    public Vector3 WorldScale => throw new NotImplementedException();
    public Vector3 Forward => throw new NotImplementedException();
    /// <summary>World rotation is none or half a turn, by the side to which the parent faces.</summary>
    public bool SideOn { get; set; }

    public void SetParent(Transform? parent, bool keepWorld = false) => throw new NotImplementedException();
    public Transform Child(int index) => throw new NotImplementedException();
    public void ToFirst() => throw new NotImplementedException();
    public void ToLast() => throw new NotImplementedException();
    public void DetachChildren() => throw new NotImplementedException();
    public void DestroyChildren() => throw new NotImplementedException();
    public Transform? Find(string path) => throw new NotImplementedException();
    public Transform? FindDeep(string name) => throw new NotImplementedException();
    public bool IsBelow(Transform other) => throw new NotImplementedException();
    public void ResetLocal() => throw new NotImplementedException();
    public void LookAt(Vector3 point) => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 local) => throw new NotImplementedException();
    public Vector3 ToLocal(Vector3 world) => throw new NotImplementedException();

    /// <summary>Local to world, computed on demand and kept until something at or above this place changes.</summary>
    internal ref readonly Matrix4x4 World => throw new NotImplementedException();
}

public struct ChildWalk : IDisposable
{
    public readonly Transform Current => throw new NotImplementedException();
    public readonly ChildWalk GetEnumerator() => this;
    public bool MoveNext() => throw new NotImplementedException();
    public readonly void Dispose() { }
}
