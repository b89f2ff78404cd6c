namespace Brevant;

/// A record of settings that outlives the program. All its fields are stored under their names, but those marked `[NonSerialized]`.
public abstract class PrefsData
{
    /// Called on a record that was made afresh, because nothing readable was stored.
    public virtual void Init() { }

    /// Called after the record was read.
    public virtual void OnDeserialized() { }

    /// Called before the record is stored because the program is suspended.
    public virtual void OnPause() { }

    /// Stores it; with `save` it is on the disk when this returns.
    public void SetDirty(bool save)
    {
        AppCryptoPrefs.SetData(this);
        if (save)
            AppCryptoPrefs.Save();
    }
}

/// A record that stores its version, so that old ones can be migrated.
public abstract class PrefsDataWithVersion : PrefsData
{
    protected int m_SerializedVersion;

    public int SerializedVetsion => m_SerializedVersion;
    protected virtual int CurrentSerializeVersion => 0;

    /// Called when the record was stored in another version.
    protected virtual void OnChangeSerializeVersion() { }

    public override void Init() => m_SerializedVersion = CurrentSerializeVersion;

    public override void OnDeserialized()
    {
        if (m_SerializedVersion != CurrentSerializeVersion)
            OnChangeSerializeVersion();
        m_SerializedVersion = CurrentSerializeVersion;
    }
}
