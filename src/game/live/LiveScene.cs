using System.Collections;
using Brevant.Net;
using Quorix;

namespace Brevant;

/// A live. Whoever plays for the first time sees his first ones here, after he has chosen how good the pictures shall be.
public partial class LiveScene : SceneWithSign<LiveScene.LiveParam>
{
    LiveStageColorHandler? m_ColorHandler;

    public enum ReceiveEvent
    {
        ChangeState = 0,
        GoToRealtimeGame = 1,
        OnKick = 2,
        OnRejoin = 3,
        OnDisconnect = 4,
        Exit = 5,
        ExitToMyRoom = 6,
        ExitToMap = 7,
        AddTimeSkipLog = 8,
    }

    public enum Event
    {
        StartLive = 0,
        ShowOpeningLiveUI = 1,
    }

    bool IsOpening => Param?.LiveInfo.LiveType == LiveController.LiveType.Opening;

    protected override string SignText => IsOpening ? "はじめてのライブ" : "ライブ";
    protected override TipTransitionCategory Tips => TipTransitionCategory.Live;

    protected override string GetRequiredSceneName() => "Live";

    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.Live];

    protected override object? ReOpened => Param?.ReOpenUI;
    protected override bool HasUser => !IsOpening;
    protected override (string Text, Action Run)? Deed => IsOpening ? ("町へ行く", FinishOpening) : null;

    protected override IEnumerator OnCreateSceneImpl()
    {
        yield return base.OnCreateSceneImpl();
        if (!IsOpening || SaveData.I.Tutorial.IsOpenedFirstOption)
            yield break;
        UserStepToRegister.Request(UserStepToRegisterType.FirstDataDownload);
        UIManager.I.UIGameStacker.Push<UIOptionFirstBoot>(
            UIOptionFirstBoot.AssetPath,
            new UIOptionFirstBoot.Param
            {
                Option = SaveData.I.Option,
                OnClose = () => UserStepToRegister.Request(UserStepToRegisterType.GraphicSetting),
            }
        );
    }

    /// Gives the stage its colours.
    public void UpdateColor(LiveColorData data)
    {
        if (!m_ColorHandler.Exists())
            m_ColorHandler = SceneObject.FindAny<LiveStageColorHandler>();
        if (m_ColorHandler.Exists() && data.Objects.Length > 0)
            m_ColorHandler.Set(data.Objects[0]);
    }

    void FinishOpening()
    {
        UserStepToRegister.Request(UserStepToRegisterType.OpeningLive);
        SaveData.I.Live.EnableOpeningLive(false);
        SaveData.I.Tutorial.SetOpeningStep(TutorialSaveData.OpeningTutorialStep.BeforeShooting);
        SaveData.I.Save();
        Change<MapOpeningScene>();
    }
}
