using System.Collections;
using Brevant.Live;
using Quorix;
using Quorix.Pelloma.Media;

namespace Brevant.Share;

/// <summary>A plate on the stage for one of the live's top fans, with rank, name and icon. His comments appear above it for a while.</summary>
public class RankingUserInformation : Component, IInstrumentCustomData
{
    const int MessageLineMaxCount = 20,
        MessageMaxLineNum = 2,
        HighestOrder = 202;

    /// <summary>Metres from the camera at which the name appears. Nearer cameras show a performer, whom it would cover.</summary>
    const float LeastDistance = 5;

    /// <summary>How far his words move towards the middle of the screen for each width of it by which his face is beside that, in units of the board.</summary>
    const float Lean = 320;

    /// <summary>Seconds.</summary>
    const float MessageStay = 4,
        MessageFade = 0.3f;
    static readonly NameId Show = "Show",
        Hide = "Hide",
        Hidden = "Hidden",
        ShakeNormal = "ShakeNormal",
        ShakeChat = "ShakeChat";

    Transform m_Billboard;
    Text m_RankingText;
    Text m_NameText;
    UIWebRequestImage m_Icon;
    Animator m_Animator;
    Image m_ChatBase;
    CanvasGroup m_ChatGroup;
    Text m_ChatNameText,
        m_ChatMessageText;
    UIRankingPlate m_UIRankingPlate;
    Tween? m_ChatEnd;

    [NonSerialized]
    float m_ChatPlace;

    /// <summary>Seconds between two idle movements.</summary>
    float ShakeMinInterval = 4,
        ShakeMaxInterval = 12;

    uint m_Ranking;
    string m_UserName = "",
        m_UserIconUrl = "";
    float m_NextShakeTime = float.PositiveInfinity;
    RunningTask? m_SetCoroutine;

    public string UserId { get; private set; } = "";

    /// <summary>Rank 0 hides the plate.</summary>
    public void Set(uint ranking, string userId, string userName, string userIconUrl)
    {
        if ((ranking, userId, userName, userIconUrl) == (m_Ranking, UserId, m_UserName, m_UserIconUrl))
            return;
        m_Ranking = ranking;
        UserId = userId;
        m_UserName = userName;
        m_UserIconUrl = userIconUrl;
        if (Active)
            Restart();
    }

    protected override void OnCreated() => m_ChatPlace = m_ChatBase.Box.Anchored.X;

    /// <summary>The fan's place may have been set while the plate was hidden.</summary>
    protected override void OnEnabled()
    {
        if (m_Ranking != 0)
            Restart();
    }

    void Restart()
    {
        m_SetCoroutine?.Stop();
        m_SetCoroutine = Run(Change());
    }

    IEnumerator Change()
    {
        m_NextShakeTime = float.PositiveInfinity;
        if (!IsIn(Hide) && !IsIn(Hidden))
            m_Animator.Play(Hide);
        yield return null;
        yield return WaitFor.Until(() => IsIn(Hidden));
        m_ChatGroup.Alpha = 0;
        if (m_Ranking == 0)
            yield break;
        // What two of them write may overlap: the first one's lies on top.
        m_ChatGroup.Object.Get<Canvas>()!.SortingOrder = HighestOrder - 2 * (int)m_Ranking;
        m_RankingText.Value = $"{m_Ranking}";
        m_NameText.Value = m_UserName;
        // he may have another picture by now
        var url = UserId == UserManager.I.UserData.Id ? UserManager.I.UserData.ProfileImageUrl : m_UserIconUrl;
        m_Icon.DownloadAndApplyImage(WebRequestImage.RestoreUserIconUrl(url));
        m_Animator.Play(Show);
        Rest();
    }

    bool IsIn(NameId state) => m_Animator.Current().Name == state;

    void Rest() =>
        m_NextShakeTime = Clock.Time + float.Lerp(ShakeMinInterval, ShakeMaxInterval, Dice.Random.NextSingle());

    public void SetMessage(ChatData chat, ChatFormat format)
    {
        if (m_Ranking == 0)
            return;
        m_ChatBase.Color = format.BaseColor;
        m_ChatNameText.Value = chat.Name;
        m_ChatNameText.Color = format.NameColor;
        m_ChatMessageText.Value = ShortMessage.BreakLines(chat.Message, MessageLineMaxCount, MessageMaxLineNum);
        m_ChatMessageText.Color = format.MessageColor;
        m_UIRankingPlate.Setup(chat.GetRankingPlate(), true);
        m_Animator.SetTrigger(ShakeChat);
        m_ChatGroup.Alpha = 1;
        m_ChatEnd?.Kill();
        m_ChatEnd = Tween.Call(MessageStay, () => m_ChatGroup.FadeTo(0, MessageFade), this);
    }

    protected override void OnFrame()
    {
        if (Clock.Time >= m_NextShakeTime)
        {
            m_Animator.SetTrigger(ShakeNormal);
            Rest();
        }
        if (LiveCameraManager.GetCameraView() is not { } view)
            return;
        var way = m_Billboard.Position - view.Position;
        m_Billboard.Rotation = Rotations.Look(way with { Y = 0 }, Vector3.UnitY);
        m_Billboard.Object.ActiveSelf = way.Length() >= LeastDistance;
        if (m_ChatGroup.Alpha > 0 && LiveCameraManager.I?.Current is { } camera)
            m_ChatBase.Box.Anchored = m_ChatBase.Box.Anchored with
            {
                X = m_ChatPlace + Lean * (.5f - camera.WorldToViewport(m_Billboard.Position).X),
            };
    }
}
