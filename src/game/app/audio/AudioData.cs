namespace Brevant.Audio;

/// <summary>A sound effect or a voice as a designer sets it up: the clip, how loud, how often, and through which group it plays.</summary>
public class AudioData : DataAsset
{
    public enum CullingTypes
    {
        None = 0,
        Reject = 1,
        OverWrite = 2,
        Priority = 3,
    }

    public enum GroupTypes
    {
        Se = 0,
        Jingle = 1,
        UISe = 2,
        Gaya = 3,
        Voice = 4,
        TimeStretch = 5,
        Radio = 6,
    }

    uint m_Id;
    uint m_Priority;
    uint m_IntervalLimit;
    float m_VolumeScale = 1;
    float m_PitchScale = 1;
    int m_LimitNum;
    CullingTypes m_CullingType;
    AudioClip? m_Clip;
    GroupTypes m_Group;

    public uint Id => m_Id;
    public uint Priority => m_Priority;

    /// <summary>Seconds between two starts while an earlier one still plays.</summary>
    public float IntervalLimit => m_IntervalLimit;
    public float VolumeScale => m_VolumeScale;
    public float PitchScale => m_PitchScale;

    /// <summary>How many may play at once, when the culling type is `Reject`.</summary>
    public int LimitNum => m_LimitNum;
    public CullingTypes CullingType => m_CullingType;
    public AudioClip? Clip => m_Clip;
    public GroupTypes Group => m_Group;

    public void SetId(uint id) => m_Id = id;

    public void SetClip(AudioClip clip) => m_Clip = clip;

    public void SetGroup(GroupTypes group) => m_Group = group;

    public void SetVolume(float volume) => m_VolumeScale = volume;
}

/// <summary>One piece of music, and the volume that it fades in to.</summary>
public class BgmData : DataAsset
{
    uint m_Id;
    AudioClip? m_Clip;
    float m_VolumeScale = 1;

    public uint Id => m_Id;
    public AudioClip? Clip => m_Clip;
    public float VolumeScale => m_VolumeScale;
}
