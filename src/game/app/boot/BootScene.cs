using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>The first scene: it makes the common managers and goes on to the title.</summary>
public class BootScene : AppGameScene
{
    /// <summary>True at the process's first boot; a return to the title boots again.</summary>
    static bool m_isBoot = true;

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    protected override bool IsPreDownload() => false;

    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.None];

    /// <summary>False, since without managers there is no dialog to show and no title to return to.</summary>
    protected override bool UseSafeSceneProcess() => false;

    protected override IEnumerator OnCreateSceneImpl()
    {
        try
        {
            Boot();
        }
        catch
        {
            Device.Quit(1);
            throw;
        }
        yield break;
    }

    static void Boot()
    {
        CommonObjects.Create();
        SoundManager.I.Setup();
        Clock.TargetFrameRate = SaveData.I.Option.GetFrameRate();
        Rendering.Settings.Init();
        Rendering.Settings.Apply();
        if (m_isBoot)
            AppAdjust.Init();
    }

    protected override void OnCompleteCreateSceneImpl()
    {
        m_isBoot = false;
        AppGameSceneManager.Instance!.OnCompleteBoot();
        Change<TitleScene>(null);
    }
}
