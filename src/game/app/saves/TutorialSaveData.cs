using Brevant.Net;

namespace Brevant;

/// <summary>How far a new user has come on this device.</summary>
[PrefsKey(PrefsKey.Tutorial)]
public class TutorialSaveData : PrefsData
{
    public enum OpeningTutorialStep
    {
        Term = 0,
        OpeningLive = 1,
        BeforeShooting = 2,
        Shooting = 3,
        AfterShooting = 4,
        Movie = 5,
        Comical000_00 = 6,
        Talk000_00 = 7,
    }

    int m_OpeningStep;
    bool m_IsOpenedFirstOption;
    int m_MovieNowLoopCount;
    int m_UserStepToRegisterType;

    public OpeningTutorialStep OpeningStep => (OpeningTutorialStep)m_OpeningStep;

    public void SetOpeningStep(OpeningTutorialStep step) => m_OpeningStep = (int)step;

    /// <summary>True when the player has completed this step.</summary>
    public bool IsClearedOpeningStep(OpeningTutorialStep step) => (int)step < m_OpeningStep;

    public bool IsOpenedFirstOption => m_IsOpenedFirstOption;

    public void SetOpenedFirstOptionFlag() => m_IsOpenedFirstOption = true;

    public int MovieNowLoopCount => m_MovieNowLoopCount;

    public void SetMovieNowLoopCount(int count) => m_MovieNowLoopCount = count;

    /// <summary>The furthest step of the registration that the server has heard of.</summary>
    public UserStepToRegisterType UserStepToRegisterType => (UserStepToRegisterType)m_UserStepToRegisterType;

    public bool IsUpdateUserStepToRegisterType(UserStepToRegisterType type) => (int)type > m_UserStepToRegisterType;

    public void SetUserStepToRegisterType(UserStepToRegisterType type)
    {
        if (IsUpdateUserStepToRegisterType(type))
            m_UserStepToRegisterType = (int)type;
    }
}
