using Brevant.Net;
using OpeningTutorialStep = Brevant.TutorialSaveData.OpeningTutorialStep;

namespace Brevant;

/// <summary>Tells the server how far people come who aren't registered yet: each step once, and only forwards.</summary>
public static class UserStepToRegister
{
    public static void Request(UserStepToRegisterType type)
    {
        var progress = SaveData.I.Tutorial;
        if (!progress.IsUpdateUserStepToRegisterType(type))
            return;
        NetworkManager.I.Request(new UserStepToRegisterApi { Param = { StepToRegisterType = type } }, false);
        progress.SetUserStepToRegisterType(type);
        SaveData.I.Save();
    }

    public static UserStepToRegisterType GetType(OpeningTutorialStep step) =>
        step >= OpeningTutorialStep.Movie
            ? (UserStepToRegisterType)(step + 1)
            : SaveData.I.Tutorial.UserStepToRegisterType;
}
