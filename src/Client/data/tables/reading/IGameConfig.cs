namespace Corvel;

/// <summary>One row of a table.</summary>
public interface IGameConfig
{
    void FromRow(DataRow row);
}
