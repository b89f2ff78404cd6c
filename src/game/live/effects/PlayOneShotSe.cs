namespace Brevant.Live;

/// <summary>Plays its sound whenever its object appears.</summary>
public class PlayOneShotSe : Component
{
    SoundId.SE m_Id;
    float m_Volume = 1,
        m_Pitch = 1;
    bool m_Loop;

    protected override void OnEnabled()
    {
        if (SoundManager.IsValid())
            SoundManager.I.PlaySe(m_Id, m_Volume, m_Pitch, m_Loop);
    }
}
