using Brevant.Audio;
using Quorix;

namespace Brevant;

/// <summary>What all talk shares: its texts, its voices, and the user's robot.</summary>
public static class TalkUtil
{
    public const string VoicePath = "Tutorial/Voice/",
        TelopPath = "Tutorial/Telop/";

    /// <summary>The mouth's moves lie beside each voice, with this ending.</summary>
    const string LipClipEnding = "_clip";

    public static string GetUserName() => (UserManager.IsValid() ? UserManager.I.UserData?.Name : null) ?? "";

    /// <summary>Text after `&lt;stop>` is invisible but takes up its space.</summary>
    public static string ReplaceMessage(string message, string userName) =>
        message
            .Replace(@"\n", "\n")
            .Replace("\r", "")
            .Replace("<stop>", "<alpha=#00>")
            .Replace("[UserName]", Text.AsTyped(userName));

    // All of these succeed with null when the name is empty or the asset is missing.
    public static IFuture<AudioData?> LoadVoice(string name) => Load<AudioData>(VoicePath, name);

    public static IFuture<Motion?> LoadLipClip(string name) =>
        EventAssets.LoadMotion(string.IsNullOrEmpty(name) ? "" : VoicePath + name);

    /// <summary>Characters whose face is part of their body have no moves of the mouth.</summary>
    public static IFuture<Motion?> LoadLipClipFromVoice(string voiceName) =>
        LoadLipClip(
            !string.IsNullOrEmpty(voiceName) && ResourceManager.I.IsListed(VoicePath + voiceName + LipClipEnding)
                ? voiceName + LipClipEnding
                : ""
        );

    public static IFuture<SceneObject?> LoadTelop(string name) => Load<SceneObject>(TelopPath, name);

    static IFuture<T?> Load<T>(string folder, string name)
        where T : class => EventAssets.Load<T>(string.IsNullOrEmpty(name) ? "" : folder + name);

    /// <summary>The user's robot, or the one for newcomers.</summary>
    public static IFuture<RoboController> CreatePlayer(EventStage stage) =>
        RoboBuilder.Create(
            UserManager.IsValid() && UserManager.I.UserCharacter is not null
                ? UserManager.I.GetUserRoboParam()
                : RoboBuildParam.CreateTutorialRoboBuildParam(),
            stage.ModelRoot,
            false
        );
}
