/*
 * Shows the tapping game and reports taps. MoleService calls StartUserPlay, which readies the
 * holes, counts in, and then starts the pops and the clock together. After that the service's
 * events make single holes play their animation through MoleItemUI, and a tap goes back to the
 * service as MoleItemUI.Event.OnClick. The new score returns as UpdateScore, so the screen keeps
 * no score of its own.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Nine holes, the time and the score.</summary>
public class MoleUI : SoloGameScreen
{
    public const string AssetPath = "UI/Mole/UIMole";
    const string ScoreFormat = "{0}<size=30>コ</size>";

    MoleItemUI[] m_MoleItems;
    Text m_ScoreText;

    public record UserPlayParam(float RemainTime, bool IsTutorial, Action OnStart, Action OnEnd);

    public enum Event
    {
        UpdateScore = 0,
        AppearItem = 1,
        SpeedUp = 2,
    }

    public override LiveGameType GameType => LiveGameType.Mole;
    public override string LogoIcon => "Icon_Dokkan";
    public override MessageId.LiveData Description => MessageId.LiveData.MoleDescription;
    protected override string ScoreAssetName => "Mole/ui_mole_score";

    public void StartUserPlay(UserPlayParam param)
    {
        foreach (var hole in m_MoleItems)
            hole.SetUp(Dispatcher!, ShowPoints);
        // Shows the full time during the count-in; it starts to run only with CountDown below.
        m_CountDown.SetTime(param.RemainTime);
        CountIn(param.IsTutorial, SoundId.SE.LiveGameStartBuzzer, () =>
        {
            param.OnStart();
            CountDown(param.RemainTime, SoundId.SE.LiveGameEndBuzzer, param.OnEnd);
        });
    }

    /// <summary>
    /// Rising 0.3, staying 0.4 and sinking 0.3 seconds make 1 second, the same as
    /// StageCreater.PopAnimationTime. If these grow alone, a hole may be given out again while its
    /// item is still moving.
    /// </summary>
    [EventHandler(Event.AppearItem)]
    void AppearItem(MolePopItemInfo pop) => m_MoleItems[pop.PopIndex].PlayAnim(pop.ItemType, .3f, .4f);

    [EventHandler(Event.SpeedUp)]
    void PlaySpeedUpEffect() => PlaySpeedUp();

    [EventHandler(Event.UpdateScore)]
    void UpdateScore(int score) => m_ScoreText.Value = string.Format(ScoreFormat, score);
}

/// <summary>A hole from which parcels and bombs rise.</summary>
public class MoleItemUI : Component
{
    static readonly Vector3 DefaultPosition = new(0, -200, 0);

    Transform m_ItemRoot;
    Button m_Button;
    SceneObject m_AddObject,
        m_SubObject;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    Action<Vector3, int> m_ShowPoints;

    [NonSerialized]
    MoleItemType m_Type;

    public enum Event
    {
        OnClick = 0,
    }

    /// <summary>`showPoints` hears where something was tapped, and what it brought.</summary>
    public void SetUp(IDispatcher dispatcher, Action<Vector3, int> showPoints)
    {
        m_ShowPoints = showPoints;
        // SetUp runs at each start of play, but the handler may be added only once, or one tap
        // would count several times. The null check must therefore come before m_Dispatcher is
        // set.
        if (m_Dispatcher is null)
            m_Button.Clicked += OnClickItem;
        m_Dispatcher = dispatcher;
        m_Button.Interactable = false;
        m_ItemRoot.LocalPosition = DefaultPosition;
    }

    /// <summary>Rises, stays, and sinks.</summary>
    public void PlayAnim(MoleItemType type, float moveTime, float stayTime)
    {
        // The delayed call belongs to this component and the moves to m_ItemRoot, so both are
        // cleared. Otherwise the end of an earlier pop could sink the new item or lock its button.
        Tween.KillAll(this);
        Tween.KillAll(m_ItemRoot);
        m_Type = type;
        m_AddObject.ActiveSelf = type == MoleItemType.Add;
        m_SubObject.ActiveSelf = type == MoleItemType.Sub;
        m_Button.Interactable = true;
        m_ItemRoot.LocalPosition = DefaultPosition;
        m_ItemRoot.MoveTo(Vector3.Zero, moveTime).Ease(Easing.OutQuad);
        // The button is locked only when the item is down, so it can still be tapped while it
        // sinks.
        Tween.Call(
            moveTime + stayTime,
            () => m_ItemRoot.MoveTo(DefaultPosition, moveTime).OnComplete(() => m_Button.Interactable = false),
            this
        );
    }

    void OnClickItem()
    {
        // Locked at once, so that one pop brings at most one tap; the next PlayAnim unlocks it.
        m_Button.Interactable = false;
        m_AddObject.ActiveSelf = m_SubObject.ActiveSelf = false;
        SoundManager.I.PlaySe(m_Type == MoleItemType.Sub ? SoundId.SE.LiveTapBomb : SoundId.SE.LiveTapItem);
        m_ShowPoints(Transform.Position, m_Type == MoleItemType.Sub ? -MoleService.SubCount : 1);
        m_Dispatcher?.Dispatch(Event.OnClick, m_Type);
    }
}
