namespace Engine;

/// <summary>
/// A record of the game's own that a designer fills: derive from it, and its JSON file is loaded like any asset, by its class.
/// Its fields are filled as a component's are; a field of an asset type holds a path, "$type" names a derived class. Each load gives the same object.
/// </summary>
public abstract class DataAsset : Asset
{
    /// <summary>Reads an asset that lies in no file from a text as files have it. An error names what is wrong in it.</summary>
    public static T Parse<T>(string name, ReadOnlyMemory<byte> json)
        where T : DataAsset => DataFiles.Read<T>(name, json);

    /// <summary>Copies its own records and lists, and shares other assets.</summary>
    public DataAsset Copy()
    {
        var copy = (DataAsset)Records.Create(GetType());
        Carried.CopyFields(this, copy);
        Carried.EndCopy();
        copy.OnLoaded();
        return copy;
    }

    /// <summary>Called when its fields are filled, also on a copy.</summary>
    protected virtual void OnLoaded() { }

    protected virtual void OnFreed() { }

    internal void FinishLoading() => OnLoaded();

    private protected sealed override void FreeContent() => OnFreed();
}
