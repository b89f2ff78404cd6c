using System.Collections;
using Brevant.Net;
using Brevant.UI;

namespace Brevant;

// Components for tests during development; the game itself uses none of them.

/// <summary>An empty scene. The space key ends it.</summary>
public class TestScene : AppGameScene
{
    protected override void OnUpdateImpl()
    {
        if (Input.Pressed(Key.Space))
            Complete(null, null);
    }
}

/// <summary>Tries a story with a robot of one's own.</summary>
public class TutorialTest : Component
{
    [Serializable]
    public class RoboParam
    {
        public bool IsUseCustom;
        public int BodyModelId = 1000001,
            LowerModelId = 2000001,
            HeadModelId = 3000001,
            EyeModelId = 4000001,
            MouthModelId,
            BackpackModelId,
            PatternId = 7000001;
    }

    RoboParam? m_RoboParam;

    /// <summary>Returns null for the usual robot.</summary>
    public RoboBuildParam? GetCustomRoboParam() =>
        m_RoboParam is { IsUseCustom: true } robot
            ? RoboBuildParam.CreateRoboBuildParam(
                robot.BodyModelId,
                robot.LowerModelId,
                robot.HeadModelId,
                robot.EyeModelId,
                robot.MouthModelId,
                robot.BackpackModelId,
                robot.PatternId,
                (ColorType[]?)null,
                TextureType.Matte
            )
            : null;
}

public class TutorialTestGameSceneManager : Component;

public class TutorialTestScene : Component;

/// <summary>Where a scene of its own begins while it is made.</summary>
public class DevelopSceneAutoBoot : Component;

/// <summary>The fields of a screen that chooses among servers.</summary>
public class UIServerSelect : Component
{
    public Text? m_UrlText,
        m_AssetUrlText;
    public RadioButton? m_Dropdown,
        m_AssetDropdown;
    public Button? m_Start;
    public Toggle? m_LoadDevelopBranchAsset,
        m_LoadFromStreamingAssets,
        m_UseDevelopManifest;
}

/// <summary>Lies on the place for an enemy's eyes. The G key finds that place anew.</summary>
public class EnemyEyesSetupDebugger : Component
{
    const string LocatorName = "EyeLocator";

    Transform? eyeLocator;

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.G))
            eyeLocator = SceneObject.FindByName(LocatorName)?.Transform;
        if (!eyeLocator.Exists())
            return;
        Transform.Place(eyeLocator.Position, eyeLocator.Rotation);
        Transform.LocalScale = eyeLocator.WorldScale;
    }
}

/// <summary>Takes pictures of enemies for the artists.</summary>
public class EnemyPrefabCapture : Component
{
    const string Folder = "CaptureImages";

    public void capture(string name) => Run(Capture(name));

    static IEnumerator Capture(string name)
    {
        yield return WaitFor.EndOfFrame;
        var folder = Directory.CreateDirectory(Path.Combine(Device.DataFolder, Folder));
        var picture = Screen.Capture();
        File.WriteAllBytes(Path.Combine(folder.FullName, Path.GetFileName(name) + ".png"), picture.ToPng());
        picture.Free();
    }
}
