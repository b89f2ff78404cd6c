namespace Brevant;

/// A record of settings that outlives the program. All its fields are stored under their names, but those marked `[NonSerialized]`.
public abstract class PrefsData
{
    /// On a record made afresh, because nothing readable was stored.
    public virtual void Init() { }
    /// After it was read.
    public virtual void OnDeserialized() { }
    /// Before it is stored because the program is suspended.
    public virtual void OnPause() { }

    /// Stores it; with `save` it is on the disk when this returns.
    public void SetDirty(bool save)
    {
        AppCryptoPrefs.SetData(this);
        if (save) AppCryptoPrefs.Save();
    }
}
