namespace Brevant;

/// <summary>A record of settings that outlives the program. All its fields are stored under their names, but those marked `[NonSerialized]`.</summary>
public abstract class PrefsData
{
    /// <summary>Called on a record that was made afresh, because nothing readable was stored.</summary>
    public virtual void Init() { }

    /// <summary>Called after the record was read.</summary>
    public virtual void OnDeserialized() { }

    /// <summary>Called before the record is stored because the program is suspended.</summary>
    public virtual void OnPause() { }

    /// <summary>Stores it; with `save` it is on the disk when this returns.</summary>
    public void SetDirty(bool save)
    {
        AppCryptoPrefs.SetData(this);
        if (save)
            AppCryptoPrefs.Save();
    }
}

/// <summary>A record that stores its version, so that old ones can be migrated.</summary>
public abstract class PrefsDataWithVersion : PrefsData
{
    protected int m_SerializedVersion;

    public int SerializedVetsion => m_SerializedVersion;
    protected virtual int CurrentSerializeVersion => 0;

    /// <summary>Called when the record was stored in another version.</summary>
    protected virtual void OnChangeSerializeVersion() { }

    public override void Init() => m_SerializedVersion = CurrentSerializeVersion;

    public override void OnDeserialized()
    {
        if (m_SerializedVersion != CurrentSerializeVersion)
            OnChangeSerializeVersion();
        m_SerializedVersion = CurrentSerializeVersion;
    }
}
