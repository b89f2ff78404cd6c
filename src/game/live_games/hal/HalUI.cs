/*
 * Shows the cards and the two buttons of the high-or-low game. `HalService` sends an event for
 * each status, and the handlers here turn them into card moves, a countdown and sounds. In a round
 * the cards are laid face down, the first is opened, and the second waits for `Result`. The
 * player's guess goes back through the same dispatcher as an `Event`, so the screen keeps no
 * choice of its own beyond the look of the buttons.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Two cards beside the performers, and a guess: higher or lower.</summary>
public class HalUI : LiveGameScreen<HalUI.Param>
{
    public const string AssetPath = "UI/HighAndLow/UIHal";
    const string CardSuit = "suit_{0}",
        RoundAssetName = "HighAndLow/ui_hal_round";
    /// <summary>
    /// Heights are local Y positions: cards wait at -700 and are dealt to 500 / 2 = 250, in half a
    /// second.
    /// </summary>
    const float CardMoveDuration = .5f,
        CardMoveHeight = 500,
        CardsAway = 700;

    static readonly NameId CardOpen = "isOpen";

    Button m_HighButton,
        m_LowButton;
    SceneObject m_HighOnObject,
        m_LowOnObject,
        m_FirstCard,
        m_SecondCard;
    Image m_FirstCardNumber,
        m_FirstCardSuit,
        m_SecondCardNumber,
        m_SecondCardSuit;
    Animator m_FirstCardAnimator,
        m_SecondCardAnimator;

    [NonSerialized]
    ChoiceButtons m_Guesses;

    [NonSerialized]
    AtlasSpriteSetter m_FirstCardNumberSetter,
        m_FirstCardSuitSetter,
        m_SecondCardNumberSetter,
        m_SecondCardSuitSetter;

    public class Param : LiveGameStackableUI.DefaultParam;

    public record ResultParam(LiveGameResultStatus Result, Action OnComplete);

    public enum Event
    {
        None = 0,
        OnClickHigh = 1,
        OnClickLow = 2,
    }

    public override LiveGameType GameType => LiveGameType.Hal;
    public override string LogoIcon => "Icon_Highlow";
    public override MessageId.LiveData Description => MessageId.LiveData.HighLowDescription;
    protected override string[] EffectNames => [RoundAssetName];

    /// <summary>
    /// Setters, card places and buttons are made ready before the base opens the screen. Preloading
    /// through one setter is enough to wait for, as all four use the same atlas.
    /// </summary>
    protected override IEnumerator OnOpenImpl(Param? param)
    {
        m_FirstCardNumberSetter = new AtlasSpriteSetter(AtlasType.LiveHighAndLow, m_FirstCardNumber);
        m_FirstCardSuitSetter = new AtlasSpriteSetter(AtlasType.LiveHighAndLow, m_FirstCardSuit);
        m_SecondCardNumberSetter = new AtlasSpriteSetter(AtlasType.LiveHighAndLow, m_SecondCardNumber);
        m_SecondCardSuitSetter = new AtlasSpriteSetter(AtlasType.LiveHighAndLow, m_SecondCardSuit);
        var loading = m_FirstCardNumberSetter.PreLoad();
        yield return WaitFor.Until(() => loading.Completed);
        // The cards start out of the way, so that the first deal brings them in as every later one
        // does.
        foreach (var card in new[] { m_FirstCard.Transform, m_SecondCard.Transform })
            card.LocalPosition = card.LocalPosition with { Y = -CardsAway };
        m_Guesses = new ChoiceButtons((m_HighButton, m_HighOnObject), (m_LowButton, m_LowOnObject));
        m_HighButton.Clicked += () => Choose(m_HighButton, Event.OnClickHigh);
        m_LowButton.Clicked += () => Choose(m_LowButton, Event.OnClickLow);
        yield return base.OnOpenImpl(param);
    }

    protected override void OnDestroyed()
    {
        // The setters are null if the screen is destroyed before it was opened, hence the `?.`.
        foreach (
            var setter in new[]
            {
                m_FirstCardNumberSetter,
                m_FirstCardSuitSetter,
                m_SecondCardNumberSetter,
                m_SecondCardSuitSetter,
            }
        )
            setter?.Dispose();
        base.OnDestroyed();
    }

    /// <summary>
    /// `HalService` hears of the guess through the dispatcher; `m_Guesses` only marks the button.
    /// </summary>
    void Choose(Button guess, Event clicked)
    {
        SoundManager.I.PlaySe(SoundId.SE.LiveUITap);
        Dispatcher?.Dispatch(clicked);
        m_Guesses.Choose(guess);
    }

    [EventHandler(HalService.Event.Prepared)]
    void StartPrepared(HalRoundInfo? _) => ShowStatus((int)HalStatus.Prepared);

    [EventHandler(HalService.Event.UserChoice)]
    void StartUserChoice(HalServiceInfo info)
    {
        var round = info.RoundInfo;
        ShowPractice(round.IsTutorial);
        Unfold();
        ShowStatus((int)HalStatus.UserChoice);
        SoundManager.I.PlaySe(SoundId.SE.LiveUITap);
        // Buttons and the service's kept choice are cleared together, before the round begins. If
        // only one were cleared, the buttons would show another guess than the one that is sent.
        m_Guesses.Reset();
        Dispatcher?.Dispatch(Event.None);
        m_CountDown.SetTime(round.RemainTime);
        // Dealing waits for the callback of the round's opening.
        PlayRound(info.Round, round.IsTutorial, SoundId.SE.LiveGameStartSynthe, () => Run(Deal(round)));
    }

    /// <summary>
    /// Both faces are set while the cards are told to lie closed, so the second is already known
    /// here and must stay closed until `ResultAnimation`.
    /// </summary>
    IEnumerator Deal(HalRoundInfo round)
    {
        Turn(isOpen: false, m_FirstCardAnimator, m_SecondCardAnimator);
        MoveCards(CardMoveHeight / 2);
        SetCard(m_FirstCardNumberSetter, m_FirstCardSuitSetter, round.FirstNumber, round.FirstSuit);
        SetCard(m_SecondCardNumberSetter, m_SecondCardSuitSetter, round.SecondNumber, round.SecondSuit);
        yield return WaitFor.Seconds(2);
        Turn(isOpen: true, m_FirstCardAnimator);
        // Time runs from the opening of the first card, so the two seconds of dealing aren't taken
        // from the player. When it is over, the buttons no longer react.
        CountDown(round.RemainTime, SoundId.SE.LiveGameEndSynthe, () => m_Guesses.SetInteractable(false));
    }

    [EventHandler(HalService.Event.Result)]
    void StartResult(ResultParam param)
    {
        Unfold();
        Run(ResultAnimation(param));
    }

    /// <summary>
    /// Hit or miss comes one second after the turn, and the cards leave two seconds later.
    /// `OnComplete` is called as they start to leave, not when they are gone. Any result but `Win`
    /// shows as a miss.
    /// </summary>
    IEnumerator ResultAnimation(ResultParam param)
    {
        Turn(isOpen: true, m_SecondCardAnimator);
        yield return WaitFor.Seconds(1);
        UIEffectPlayer.PlayHitOrMiss(param.Result == LiveGameResultStatus.Win);
        yield return WaitFor.Seconds(2);
        MoveCards(-CardsAway);
        param.OnComplete();
    }

    [EventHandler(HalService.Event.RankUp)]
    void StartRankUp()
    {
        Unfold();
        ShowStatus((int)HalStatus.RankUp);
    }

    /// <summary>
    /// One sound for each call, however many cards turn.
    /// </summary>
    static void Turn(bool isOpen, params Animator[] cards)
    {
        SoundManager.I.PlaySe(SoundId.SE.HalCardOpen);
        foreach (var card in cards)
            card.SetBool(CardOpen, isOpen);
    }

    /// <summary>
    /// Both cards take the same time, but their different easing keeps them from moving as one.
    /// </summary>
    void MoveCards(float height)
    {
        Move(m_FirstCard.Transform, height).Ease(Easing.InOutCubic);
        Move(m_SecondCard.Transform, height).Ease(Easing.InQuint);
    }

    static Tween Move(Transform card, float height) =>
        card.MoveTo(card.LocalPosition with { Y = height }, CardMoveDuration);

    /// <summary>
    /// Names the sprites in the atlas: number 7 of suit 2 gives `7` and `suit_2`.
    /// </summary>
    static void SetCard(AtlasSpriteSetter number, AtlasSpriteSetter suit, int ofNumber, int ofSuit)
    {
        number.Set($"{ofNumber}");
        suit.Set(string.Format(CardSuit, ofSuit));
    }
}
