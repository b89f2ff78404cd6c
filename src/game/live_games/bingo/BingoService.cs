/*
 * Runs the viewer's side of bingo and drives BingoUI through events on Dispatcher. Once the UI is
 * open, Begin registers a step per status and the entry step requests the card. OnEntry keeps the
 * answer, has the UI build the card and lets the steps follow the current status. Later syncs pass
 * the status on, and the step classes below call back into ShowDrawn, ShowDrawResult or Explain.
 * Marks and bingos are not stored here but worked out from Lots and Card each time.
 */
using Brevant.Net;
using Quorix.Pelloma.Service;

namespace Brevant.Live.Service;

/// <summary>Bingo: everybody gets a card of his own, and the live tells the numbers.</summary>
public class BingoService : AppGameService<BingoServiceInfo>
{
    /// <summary>
    /// Null until Begin has run, which is why OnSync reaches it with `?.`.
    /// </summary>
    GameServiceSteps<BingoService, BingoStatus>? m_Steps;

    /// <summary>
    /// The payload of each event has to fit the parameter of its handler in BingoUI:
    /// UpdateDrawCount carries an int, and Prepared carries the rank cast to int.
    /// </summary>
    public enum Event
    {
        CreateCard = 0,
        ShowCard = 1,
        ResetMark = 2,
        Prepared = 3,
        UpdateCell = 4,
        Bingo = 5,
        OnSeek = 6,
        UpdateDrawCount = 7,
        NotifyBingo = 8,
    }

    /// <summary>
    /// Null until an answer with a complete card has arrived. OnSync and OnForceSync read the
    /// card's status from it as it was at entry.
    /// </summary>
    public AppLiveGameBingoDrawCardResponse? Response { get; private set; }
    public BingoCard? Card { get; private set; }
    public override bool IsArchiveSeekable => true;
    public override bool IsArchiveSkipable => true;
    protected override string LogoAssetPath => "Logo/ef-Bingo-logo";
    /// <summary>
    /// A missing log counts as no draws, so callers need only test the length.
    /// </summary>
    BingoLotResult[] Lots => Info.LotteryLog ?? [];

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.LiveBingoReach,
            SoundId.SE.LiveBingoBingo,
            SoundId.SE.BingoStartSwitch,
            SoundId.SE.BingoMachineRolling,
            SoundId.SE.BingoBallGetout,
            SoundId.SE.BingoStartJingle,
        ];

    protected override void OnInitializeImpl(BingoServiceInfo info) =>
        UIStacker
            .Push<BingoUI>(BingoUI.AssetPath, new BingoUI.Param { Dispatcher = Dispatcher })
            .Observe((_, _) => Begin());

    void Begin()
    {
        // The UI opens asynchronously, so the service may be gone by now.
        if (!this.Exists())
            return;
        m_Steps = Manage(
            new GameServiceSteps<BingoService, BingoStatus>(
                this,
                new GameStep<BingoService>(game => game.DrawCard()),
                new GameStep<BingoService>()
            )
        );
        // All steps are added before Start. None and End get no step of their own.
        m_Steps.Add(BingoStatus.Prepared, new BingoStatePrepared());
        m_Steps.Add(BingoStatus.Rule, new BingoStateRule());
        m_Steps.Add(BingoStatus.LotNumber, new BingoStateLotNumber());
        m_Steps.Add(BingoStatus.LotResult, new BingoStateLotResult());
        m_Steps.Add(BingoStatus.Lotting, new BingoStateLotting());
        m_Steps.Start();
    }

    void DrawCard()
    {
        var api = new AppLiveGameBingoDrawCardApi
        {
            Param = { LiveId = Comm!.LiveID, LiveGameSettingId = Info.LiveGameSettingID },
        };
        api.OnSuccess += OnEntry;
        LiveNetWorkRequest.RequestPrepare(api, LiveType, true, OnEntry);
    }

    void OnEntry(AppLiveGameBingoDrawCardResponse response)
    {
        // Without a card that has both arrays nothing is stored, and the steps do not follow the
        // status from here.
        if (!this.Exists() || response.UserBingoCard is not { Numbers: { } numbers, ExtraHoles: { } holes } card)
            return;
        Response = response;
        // The count goes out first, because CreateCard may lead to NotifyBingo, and the UI then
        // sends the count it holds to the server.
        Dispatcher.Dispatch(Event.UpdateDrawCount, Lots.Length);
        OnEntry(response.LiveShopCategoryList);
        // The UI has to create its cells before ShowCells addresses them by index.
        CreateCard(numbers, holes, card);
        ShowCells();
        // A viewer who comes into a game that runs sees that he has got a card.
        if (
            Info.Status is not (BingoStatus.None or BingoStatus.Prepared or BingoStatus.Rule)
            && Comm is { IsRealtimeLive: true }
        )
            Dispatcher.Dispatch(Event.Prepared, (int)card.Rank);
        m_Steps!.Enter(EntryStatus.Expired);
        m_Steps.Follow(Info.Status, Info);
    }

    void CreateCard(int[] numbers, int[] extraHoles, LiveGameUserBingoCard card)
    {
        // The numbers have to lie within 0 to 255, since the cast keeps a single byte.
        Card = BingoCardCreator.Create(Array.ConvertAll(numbers, number => (byte)number), extraHoles);
        Dispatcher.Dispatch(
            Event.CreateCard,
            new BingoUI.CreateCardParam(Comm!.LiveID, Info.LiveGameSettingID, Card, card.Rank)
        );
        TellBingo(Card, card);
    }

    void TellBingo(BingoCard shown, LiveGameUserBingoCard card)
    {
        // Say the tenth number completes a line. While its status is LotNumber, nothing is told
        // and the cell waits for the tap; in another status, or from the eleventh number on, the
        // bingo is told at once.
        var isBingo = shown.IsBingo(Lots);
        // A bingo that the last number made is the viewer's to tap.
        if (isBingo && (!shown.IsFirstBingo(Lots) || Info.Status != BingoStatus.LotNumber))
        {
            Dispatcher.Dispatch(Event.Bingo);
            // True asks the UI to report the bingo to the server, false only marks it as known.
            // The status dates from entry, so repeated calls rely on the UI to report once.
            Dispatcher.Dispatch(Event.NotifyBingo, card.Status == UserBingoCardStatus.None);
        }
        else if (!isBingo && card.Status == UserBingoCardStatus.Bingo)
            Dispatcher.Dispatch(Event.Bingo);
    }

    /// <summary>Viewers who join late take part as well.</summary>
    protected override void OnSync(BingoServiceInfo info)
    {
        Dispatcher.Dispatch(Event.UpdateDrawCount, Lots.Length);
        SetStateName(GetType().Name, $"{info.Status}");
        m_Steps?.Follow(info.Status, info);
        // Whoever was away for a moment may have missed the number that completed his card.
        if (info.Status is BingoStatus.Lotting or BingoStatus.End && Card is not null && Response is not null)
            TellBingo(Card, Response.UserBingoCard);
    }

    protected override void OnForceSync(long tick, BingoServiceInfo info)
    {
        Dispatcher.Dispatch(Event.UpdateDrawCount, Lots.Length);
        ShowCells();
        // Ends the dealing effect, which would otherwise go on hiding the card after the jump.
        Dispatcher.Dispatch(Event.OnSeek);
        // The jump may have skipped the number that completed the bingo.
        if (Card is not null && Response is not null)
            TellBingo(Card, Response.UserBingoCard);
        base.OnForceSync(tick, info);
    }

    protected override void OnDispose()
    {
        // Request and live type are put together before the base disposes, so they do not depend
        // on what it leaves behind. Without Comm the live ID is 0.
        var end = new AppLiveGameBingoEndApi
        {
            Param = { LiveId = Comm?.LiveID ?? 0, LiveGameSettingId = Info.LiveGameSettingID },
        };
        var liveType = LiveType;
        base.OnDispose();
        LiveNetWorkRequest.RequestEnd(end, liveType);
    }

    /// <summary>Shows the cards as they are when a draw is over.</summary>
    public void ShowCells()
    {
        // Before the first draw the marks are cleared and the status decides whether the card is
        // seen. With draws, only the cells are updated and the card's visibility is left alone.
        if (Lots.Length == 0)
        {
            Dispatcher.Dispatch(Event.ResetMark);
            ShowCard(Info.Status is not (BingoStatus.None or BingoStatus.Prepared or BingoStatus.End));
            return;
        }
        UpdateCells(BingoCardCellUI.BingoInfo.None, _ => false);
    }

    /// <summary>The cell of the number that was just drawn waits for a tap.</summary>
    public void ShowDrawn()
    {
        ShowCard(true);
        if (Card is null || Lots.Length == 0)
            return;
        var info =
            Card.IsFirstBingo(Lots) ? BingoCardCellUI.BingoInfo.FirstBingo
            : Card.IsFirstReach(Lots) ? BingoCardCellUI.BingoInfo.FirstReach
            : BingoCardCellUI.BingoInfo.None;
        // New is what the numbers before the last had not marked. After 5, 12 and 7, a cell with 7
        // waits for the tap, but not if its second number is 5, since it was marked already.
        UpdateCells(info, cell => !Card.IsMarked(Lots, Lots.Length - 1, cell));
        TellOldBingo();
    }

    public void ShowDrawResult()
    {
        ShowCard(true);
        ShowCells();
        TellOldBingo();
        // A null card makes both comparisons false. The UI ignores the event if a tap has already
        // played the effect.
        if (Card?.IsFirstBingo(Lots) == true)
            Dispatcher.Dispatch(BingoStateLotResult.Event.FirstBingo);
        else if (Card?.IsFirstReach(Lots) == true)
            Dispatcher.Dispatch(BingoStateLotResult.Event.FirstReach);
    }

    public void ShowCard(bool isShown) => Dispatcher.Dispatch(Event.ShowCard, isShown);

    public void Explain()
    {
        ShowCard(false);
        Dispatcher.Dispatch(
            UILiveEffect.ReceivedEvent.Show,
            new UILiveEffect.ShowParam(
                LogoAssetPath,
                (name, logo) =>
                {
                    if (name != "end" || !this.Exists())
                        return;
                    // Deals the card once the logo's animation has ended. Response must be set by
                    // then; OnEntry stores it before it follows the status.
                    Dispatcher.Dispatch(Event.Prepared, (int)Response!.UserBingoCard.Rank);
                    logo.ActiveSelf = false;
                },
                SoundId.SE.BingoStartJingle,
                null
            )
        );
    }

    public void HideLogo() => UIEffectPlayer.HideLogo(LogoAssetPath);

    /// <summary>
    /// Leaves out a bingo made by the last number, as that one belongs to the tap or to the
    /// FirstBingo event. Unlike TellBingo, it reports nothing to the server.
    /// </summary>
    void TellOldBingo()
    {
        if (Card?.IsBingo(Lots) == true && !Card.IsFirstBingo(Lots))
            Dispatcher.Dispatch(Event.Bingo);
    }

    void UpdateCells(BingoCardCellUI.BingoInfo info, Func<int, bool> isNew)
    {
        if (Card is null)
            return;
        // The free cell, number 0, gets no update. For the others, being unmarked is tested first,
        // so isNew only decides between two kinds of marked cell.
        for (var i = 0; i < Card.Numbers.Length; i++)
            if (Card.Numbers[i] != 0)
                Dispatcher.Dispatch(
                    Event.UpdateCell,
                    new BingoUI.UpdateCellParam(
                        i,
                        Card.Numbers[i],
                        Card.ExtraNumbers1[i],
                        !Card.IsMarked(Lots, Lots.Length, i) ? BingoCardCellUI.CellStatus.NotLot
                            : isNew(i) ? BingoCardCellUI.CellStatus.LotNumber
                            : BingoCardCellUI.CellStatus.Marked,
                        info
                    )
                );
    }
}

public sealed class BingoStatePrepared()
    : GameStep<BingoService>(
        game =>
        {
            game.EffectPlayer.IsFakeTransition = true;
            game.EffectPlayer.Play();
        },
        game => game.EffectPlayer.Abort()
    );

public sealed class BingoStateRule() : GameStep<BingoService>(game => game.Explain(), game => game.HideLogo());

public sealed class BingoStateLotting()
    : GameStep<BingoService>(game =>
    {
        game.ShowCard(true);
        SoundManager.I.PlaySe(SoundId.SE.BingoStartSwitch);
    });

public sealed class BingoStateLotNumber() : GameStep<BingoService>(game => game.ShowDrawn());

/// <summary>
/// Here the last number's cell is shown as marked instead of waiting, and a first bingo or reach is
/// announced without a tap.
/// </summary>
public sealed class BingoStateLotResult() : GameStep<BingoService>(game => game.ShowDrawResult())
{
    public enum Event
    {
        FirstBingo = 0,
        FirstReach = 1,
    }
}
