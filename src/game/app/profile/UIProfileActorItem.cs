/*
 * Fills a performer's row in the profile and turns its buttons into events that carry the
 * performer's id, which ProfileController answers. Initialize must come before anything else,
 * since the buttons and all setup read the fields it sets. After the achievement list closes,
 * ProfileController requests the profile again and dispatches UserProfileUpdate, from which each
 * row picks its own performer.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>How things stand between the user and one performer: his place in her ranking, and what he has achieved.</summary>
public class UIProfileActorItem : Component
{
    public enum ReceiveEvent
    {
        UserProfileUpdate = 0,
    }

    const string BaseName = "Profile_ActorBase";
    /// <summary>
    /// The id is filled up to two digits: 7 gives Profile_BtnBase_07.
    /// </summary>
    const string ButtonBaseName = "Profile_BtnBase_{0:D2}";

    ImageBundleHelper m_BaseImage;

    /// <summary>The mask of a row; the topmost row's reaches up to the list's edge.</summary>
    Box m_BaseMask;
    Text m_NameText;
    Button m_ARButton;
    Graphic[] m_MainTexts = [];
    Graphic[] m_SubTexts = [];
    Graphic[] m_DisableImages = [];
    Graphic[] m_ButtonImages = [];
    Graphic[] m_LatestLines = [];

    Button m_RankingButton;
    AtlasBundleHelper m_RankingButtonBase;
    SceneObject m_RankingDisabled;
    SceneObject m_RankedRoot;
    SceneObject m_NotRanked;
    Text m_RankText;
    SceneObject m_LatestRoot;
    Text m_LatestRankText;
    UIRankingPlate m_LatestPlate;

    Button m_AchieveButton;
    AtlasBundleHelper m_AchieveButtonBase;
    SceneObject m_AchieveDisabled;
    SceneObject m_AchieveBadgeRoot;
    SceneObject m_AchieveBadge;
    Text m_AchieveCountText;
    Text m_AchieveMaxText;

    [NonSerialized]
    Pelloma m_Pelloma;
    IDispatcher? m_Dispatcher;
    bool m_IsSelf;

    /// <summary>
    /// A missing list counts as empty, which gives counts of 0 and no badge.
    /// </summary>
    PellomaAchievement[] Achievements => m_Pelloma.PellomaAchievements ?? [];

    public void Initialize(Pelloma pelloma, bool isSelf, bool isDisableRanking, IDispatcher dispatcher, bool isTop)
    {
        m_Pelloma = pelloma;
        m_IsSelf = isSelf;
        m_Dispatcher = dispatcher;
        // Bound only after m_Pelloma is set, because the update handler looks for that performer's
        // id.
        dispatcher.Bind(this);
        Setup(isDisableRanking);
        if (isTop)
            m_BaseMask.OffsetMax = default;
    }

    public void OnClickRanking() => m_Dispatcher!.Dispatch(UIProfileDialog.Event.Ranking, m_Pelloma.PellomaId);

    public void OnClickAchieve() => m_Dispatcher!.Dispatch(UIProfileDialog.Event.Achieve, m_Pelloma.PellomaId);

    public void OnClickAR() => m_Dispatcher!.Dispatch(UIProfileDialog.Event.AR, m_Pelloma.PellomaId);

    void Setup(bool isDisableRanking)
    {
        // The AR way is offered only in the user's own profile, and only where the AR scene can be
        // entered.
        m_ARButton.Object.ActiveSelf = m_IsSelf && ProfileARScene.CanBeEntered;
        m_BaseImage.Load(PellomaUtil.GetTexturePath(m_Pelloma.PellomaId, BaseName));
        m_NameText.Value = m_Pelloma.Name;
        Tint(m_MainTexts, m_Pelloma.AchiveTextMainColor);
        Tint(m_SubTexts, m_Pelloma.AchiveTextSubColor);
        Tint(m_DisableImages, m_Pelloma.ButtonDisableColor);
        Tint(m_ButtonImages, m_Pelloma.ButtonImageColor);
        Tint(m_LatestLines, m_Pelloma.LastRankingLineColor);
        SetupRanking(isDisableRanking);
        SetupLatestRanking(m_Pelloma.LatestRankingUser);
        SetupAchievements();
    }

    void SetupRanking(bool isDisabled)
    {
        m_RankingDisabled.ActiveSelf = isDisabled;
        SetButton(m_RankingButton, m_RankingButtonBase, !isDisabled);
        // No ranking entry counts as rank 0. Ranks from 1 show the number and 0 shows the sign for
        // unranked, so exactly one of the two is switched on.
        var rank = m_Pelloma.RankingUser?.Rank ?? 0;
        m_RankText.Value = rank.ToString();
        m_RankedRoot.ActiveSelf = rank > 0;
        m_NotRanked.ActiveSelf = rank < 1;
    }

    void SetupLatestRanking(RankingUser? latest)
    {
        // With no entry the comparison with null is false, so the block is hidden just as for rank
        // 0. Text and plate are then left unwritten.
        m_LatestRoot.ActiveSelf = latest?.Rank > 0;
        if (latest is not { Rank: > 0 })
            return;
        m_LatestRankText.Value = latest.Rank.ToString();
        // An entry may have a rank but no plate; the plate is then hidden and its Setup not
        // called.
        m_LatestPlate.Object.ActiveSelf = latest.RankingPlate is not null;
        if (latest.RankingPlate is not null)
            m_LatestPlate.Setup(latest.RankingPlate, true);
    }

    void SetupAchievements()
    {
        // In another's profile the counts are still written, but the button is off and the badge
        // hidden.
        m_AchieveDisabled.ActiveSelf = !m_IsSelf;
        SetButton(m_AchieveButton, m_AchieveButtonBase, m_IsSelf);
        m_AchieveBadgeRoot.ActiveSelf = m_IsSelf;
        SetupBadge();
        m_AchieveCountText.Value = Achievements.Count(achievement => achievement.Unlocked).ToString();
        m_AchieveMaxText.Value = Achievements.Length.ToString();
    }

    void SetButton(Button button, AtlasBundleHelper ground, bool isUsable)
    {
        button.Interactable = isUsable;
        ground.Object.ActiveSelf = isUsable;
        // The picture is loaded only for a usable button, since otherwise its object is switched
        // off.
        if (isUsable)
            ground.Load(AtlasType.Profile, string.Format(ButtonBaseName, m_Pelloma.PellomaId));
    }

    /// <summary>
    /// The badge object's own switch is the only store of this state, so the value means something
    /// only after Initialize.
    /// </summary>
    public bool HasBadge => m_AchieveBadge.ActiveSelf;

    /// <summary>
    /// One achievement whose reward still waits is enough, and another's profile gets no badge
    /// whatever its data says.
    /// </summary>
    void SetupBadge() =>
        m_AchieveBadge.ActiveSelf =
            m_IsSelf && Achievements.Any(achievement => achievement.Status == CommonMissionStatus.NotReceive);

    static void Tint(Graphic[] graphics, string? color)
    {
        // Without a colour the graphics keep the one they have. The data gives colours without the
        // leading sign, so FF8800 is parsed as #FF8800.
        if (string.IsNullOrEmpty(color))
            return;
        var parsed = $"#{color}".ToColor();
        foreach (var graphic in graphics)
            graphic.Color = parsed;
    }

    /// <summary>The counts stay as they are until the profile is opened again.</summary>
    [EventHandler(ReceiveEvent.UserProfileUpdate)]
    void OnUserProfileUpdate(UserProfile profile)
    {
        // If the new profile lacks this performer, the old data stays, so m_Pelloma doesn't become
        // null here.
        m_Pelloma = profile.Pellomas?.FirstOrDefault(pelloma => pelloma.PellomaId == m_Pelloma.PellomaId) ?? m_Pelloma;
        SetupBadge();
    }
}
