namespace Brevant;

/// <summary>The view through VR glasses, which this build doesn't have.</summary>
public static class ShareVR
{
    public static bool IsVR => false;
    public static string VRUserAccessToken => "";

    public static bool HasVRLiveTutorial() => false;
}
