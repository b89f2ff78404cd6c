/*
 * Shows the card and plays its effects, led by the events of BingoService. CreateCard has to come
 * first, as it builds the cells that UpdateCell later finds by index and resets the flags of the
 * previous card. Prepared plays the dealing effect and keeps the card hidden until it ends or a
 * seek cuts it short. A first bingo or reach arrives either by a tap on a cell or by the draw's
 * result, and both ways meet in PlayFirstEffect. NotifyBingo then sees to it that the server is
 * asked once per card.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>The player's bingo card, below the stage.</summary>
public class BingoUI : AppStackableUI<BingoUI.Param>
{
    public const string AssetPath = "UI/Bingo/UIBingo";
    /// <summary>
    /// The rank is filled in with two digits, so rank 3 ends in "_03".
    /// </summary>
    const string BingoCardGetEffect = "Live/Effect/Bingo/ui_bingo_get_card_{0:D2}",
        BingoEffect = "Live/Effect/Bingo/ef-Bingo",
        ReachEffect = "Live/Effect/Bingo/ef-Reach",
        ConfettiEffect = "Live/Effect/Bingo/ef-Confetti",
        LogoIcon = "Icon_Bingo";
    /// <summary>
    /// Seconds between the start of the bingo effect and the lasting bingo text.
    /// </summary>
    const float SignDelay = 2;

    Box m_RootObject,
        m_CellRoot;
    Button m_CloseButton;
    BingoCardCellUI m_CellPrefab;
    SceneObject m_CardRoot,
        m_BingoTextObject;
    Image m_CardBg;

    /// <summary>Sprites by the card's rank.</summary>
    Sprite[] m_CardBgSprites;

    /// <summary>
    /// In the order of Card.Numbers, the free cell included, so that an index means the same cell
    /// here and in the service.
    /// </summary>
    readonly List<BingoCardCellUI> m_CellList = [];

    /// <summary>
    /// Null again after Unbind, which marks that there is nothing left to release.
    /// </summary>
    [NonSerialized]
    IDispatcher? m_Dispatcher;
    /// <summary>
    /// Set only between the loading of the dealing effect and its end.
    /// </summary>
    SceneObject? m_GetEffect;

    /// <summary>
    /// Kept from CreateCard and UpdateDrawCount for the request that reports a bingo.
    /// </summary>
    [NonSerialized]
    int m_LiveID,
        m_LiveGameSettingID,
        m_DrawCount;

    /// <summary>
    /// The first two keep an effect from being played again by the draw's result, and
    /// m_IsFirstBingo also blocks a second request. The third holds back ShowCard during dealing.
    /// </summary>
    [NonSerialized]
    bool m_IsFirstBingo,
        m_IsFirstReach,
        m_IsShowCardEffect;

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
    }

    public record CreateCardParam(int LiveID, int LiveGameSettingID, BingoCard Card, BingoCardRank Rank);

    public record UpdateCellParam(
        int Index,
        byte Number,
        byte ExNumber,
        BingoCardCellUI.CellStatus Status,
        BingoCardCellUI.BingoInfo Info
    );

    public override bool GetMultiTouchBlockSetting() => false;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_Dispatcher.Bind(this);
        // Hidden until the service says otherwise, since there are no cells yet.
        m_CardRoot.ActiveSelf = false;
        var back = UILiveBackButton.Create(Transform, m_RootObject, m_Dispatcher, LogoIcon);
        yield return WaitFor.Until(() => back.Completed);
        m_CloseButton.Clicked += () => m_Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, true);
    }

    protected override IEnumerator OnClose()
    {
        Unbind();
        yield return base.OnClose();
    }

    protected override void OnDestroyed() => Unbind();

    /// <summary>
    /// Runs on closing and again on destruction; the second call finds null and returns.
    /// </summary>
    void Unbind()
    {
        if (m_Dispatcher is null)
            return;
        m_Dispatcher.Unbind(this);
        m_Dispatcher = null;
    }

    [EventHandler(BingoService.Event.CreateCard)]
    void StartCreateCard(CreateCardParam param)
    {
        m_LiveID = param.LiveID;
        m_LiveGameSettingID = param.LiveGameSettingID;
        // Ranks count from 1 and sprites from 0: rank 1 takes sprite 0, while a rank of 0 would be
        // out of range.
        m_CardBg.Sprite = m_CardBgSprites[(int)param.Rank - 1];
        // Old cells have to go, or the new ones would be appended behind them and the indices
        // would point to the old card.
        foreach (var old in m_CellList)
            old.Object.Destroy();
        m_CellList.Clear();
        for (var i = 0; i < param.Card.Numbers.Length; i++)
        {
            var cell = m_CellPrefab.Copy(m_CellRoot);
            cell.SetUp(param.Rank, param.Card.Numbers[i], param.Card.ExtraNumbers1[i], m_Dispatcher);
            m_CellList.Add(cell);
        }
        // With the flags cleared, the new card can play its effects and report its own bingo.
        m_CardRoot.ActiveSelf = m_BingoTextObject.ActiveSelf = m_IsFirstBingo = m_IsFirstReach = false;
    }

    /// <summary>Shows or hides the card. While the effect that deals it plays, the card stays hidden.</summary>
    [EventHandler(BingoService.Event.ShowCard)]
    void ShowCard(bool isShown)
    {
        // Hiding takes effect at any time. A call to show is dropped during dealing, as
        // OnCompleteEffectGetCard brings the card up afterwards.
        if (!isShown || !m_IsShowCardEffect)
            m_CardRoot.ActiveSelf = isShown;
    }

    [EventHandler(BingoService.Event.ResetMark)]
    void ResetMark() => m_CellList.ForEach(cell => cell.SetNotLot());

    [EventHandler(BingoService.Event.Prepared)]
    void StartPrepared(int rank)
    {
        // Set before loading starts, so that a ShowCard in the meantime does not reveal the card
        // too early.
        m_IsShowCardEffect = true;
        m_CardRoot.ActiveSelf = false;
        Load(
            string.Format(BingoCardGetEffect, rank),
            effect =>
            {
                m_GetEffect = effect;
                SoundManager.I.PlaySe(SoundId.SE.LiveCardGet);
            },
            "end",
            OnCompleteEffectGetCard
        );
    }

    /// <summary>
    /// Called by the effect's "end" and by a seek. Whichever comes second finds no effect and
    /// leaves the card's visibility as it is.
    /// </summary>
    [EventHandler(BingoService.Event.OnSeek)]
    void OnCompleteEffectGetCard()
    {
        m_IsShowCardEffect = false;
        if (!m_GetEffect.Exists())
            return;
        m_GetEffect.Destroy();
        m_GetEffect = null;
        m_CardRoot.ActiveSelf = true;
    }

    [EventHandler(BingoService.Event.UpdateCell)]
    void StartUpdateCard(UpdateCellParam param) =>
        m_CellList[param.Index].SetUp(param.Number, param.ExNumber, param.Status, param.Info);

    [EventHandler(BingoService.Event.Bingo)]
    void ActiveBingoText() => m_BingoTextObject.ActiveSelf = true;

    [EventHandler(BingoService.Event.UpdateDrawCount)]
    void UpdateDrawCount(int count) => m_DrawCount = count;

    [EventHandler(BingoStateLotResult.Event.FirstBingo)]
    void PlayFirstBingoEffect()
    {
        // Set if the viewer has tapped the number already, or if the bingo was known before.
        if (!m_IsFirstBingo)
            PlayFirstEffect((int)BingoCardCellUI.BingoInfo.FirstBingo);
    }

    [EventHandler(BingoStateLotResult.Event.FirstReach)]
    void PlayFirstReachEffect()
    {
        if (!m_IsFirstReach)
            PlayFirstEffect((int)BingoCardCellUI.BingoInfo.FirstReach);
    }

    /// <summary>Shows what the tapped number has brought.</summary>
    [EventHandler(BingoCardCellUI.Event.OnClick)]
    void PlayFirstEffect(int info)
    {
        // A cell with the value None matches no case, so tapping it plays nothing.
        switch ((BingoCardCellUI.BingoInfo)info)
        {
            case BingoCardCellUI.BingoInfo.FirstBingo:
                SoundManager.I.PlaySe(SoundId.SE.LiveBingoBingo);
                PlayOnce(BingoEffect);
                PlayOnce(ConfettiEffect);
                Tween.Call(SignDelay, ActiveBingoText, this, inRealTime: true);
                NotifyBingo(true);
                break;
            case BingoCardCellUI.BingoInfo.FirstReach:
                m_IsFirstReach = true;
                SoundManager.I.PlaySe(SoundId.SE.LiveBingoReach);
                PlayOnce(ReachEffect);
                break;
        }
    }

    /// <summary>The server answers the first bingo with a present.</summary>
    [EventHandler(BingoService.Event.NotifyBingo)]
    void NotifyBingo(bool request)
    {
        // Checked before anything else, so a second tap or a later sync sends no further request
        // for this card.
        if (m_IsFirstBingo)
            return;
        m_IsFirstBingo = true;
        if (!request)
            return;
        var api = new AppLiveGameBingoBingoApi
        {
            Param =
            {
                LiveId = m_LiveID,
                LiveGameSettingId = m_LiveGameSettingID,
                DrawCount = m_DrawCount,
            },
        };
        api.OnSuccess += response =>
        {
            // Only the first present is shown; a null or empty list shows nothing.
            if (this.Exists() && response.PresentItems is [var present, ..])
                ShowPresent(present);
        };
        NetworkManager.I.Request(api);
    }

    void ShowPresent(CommonItem present)
    {
        // The card's UI gives way to the reward and returns in the callback, before the reward is
        // popped.
        m_RootObject.Object.ActiveSelf = false;
        Stacker.Push<RewardUI>(
            RewardUI.AssetPath,
            new RewardUI.Param
            {
                Type = present.Type,
                ID = present.Id,
                Amount = present.Amount,
                UserName = UserManager.IsValid() ? UserManager.I.UserName : "",
                Callback = () =>
                {
                    if (!this.Exists())
                        return;
                    m_RootObject.Object.ActiveSelf = true;
                    Stacker.Pop();
                },
            }
        );
    }

    void PlayOnce(string path)
    {
        // Each call has a variable of its own, so bingo and confetti can run side by side and each
        // removes only itself.
        SceneObject? playing = null;
        Load(path, effect => playing = effect, "end_effect", () => playing?.Destroy());
    }

    /// <summary>
    /// Copies the loaded effect below this UI and hands it to onLoad before listening for its end.
    /// The effect needs an AnimEventReceiver that sends endName, otherwise onEnd does not run.
    /// </summary>
    void Load(string path, Action<SceneObject> onLoad, string endName, Action onEnd) =>
        ResourceManager
            .I.Load<SceneObject>(path)
            .AddOwner(this)
            .ObserveSuccess(template =>
            {
                if (!this.Exists())
                    return;
                var effect = template.Copy(Transform);
                onLoad(effect);
                effect
                    .Get<AnimEventReceiver>()
                    ?.SetTrigger(name =>
                    {
                        if (name == endName)
                            onEnd();
                    });
            });
}
