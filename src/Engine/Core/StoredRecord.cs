namespace Engine;

/// <summary>An entry of a stored list that names objects: in a clone its public fields lead to the copies.</summary>
public abstract class StoredRecord
{
    internal object CopyWith(Copies copies)
    {
        var copy = MemberwiseClone();
        foreach (var field in GetType().GetFields()) field.SetValue(copy, copies.CopyOf(field.GetValue(this)));
        return copy;
    }
}
