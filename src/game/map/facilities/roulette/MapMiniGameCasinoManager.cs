/*
 * Runs the roulette between the server, the wheel model and the betting screen. `PreLoad` builds
 * the wheel, and `OpenUI` then fetches the numbers and pushes the screen. A start event sends the
 * bets, and the answer starts `Play`, which spins the wheel, shows the result and returns to the
 * betting phase. Each phase change is dispatched as an event of `MapMiniGameManager`, and closing
 * the screen dispatches the last one, `End`.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The roulette: the server draws the number, the ball's path ends there, and the table is cleared for the next bets.</summary>
public class MapMiniGameCasinoManager : Component, IMapMiniGameListener
{
    public enum ReceiveEvent
    {
        /// <summary>With a `BetParam`.</summary>
        RouletteStart = 0,
        Reset = 1,

        /// <summary>With the numbers that a new bet covers.</summary>
        ChipBet = 2,
        ResultEnd = 3,
    }

    public record BetParam(CasinoRouletteBet[] Bets);

    // Seconds.
    const float ROULETTE_START_WAIT_TIME = 1,
        WINNING_FLASH_WAIT_TIME = 2,
        ResultTime = 1.4f;

    [NonSerialized]
    MapUIManager m_UIManager;

    const string PreLoadPath = "Map/MiniGame/Casino",
        ROULETTE_MODEL_NAME = "MapMiniGameCasinoRoulette";

    [NonSerialized]
    UIMapMiniGameCasino? m_CasinoUI;

    /// <summary>
    /// Set when the model has loaded in `PreLoad`, which has to happen before `OpenUI` reads its
    /// picture.
    /// </summary>
    [NonSerialized]
    RouletteWheel m_Wheel;

    /// <summary>In the order of the wheel.</summary>
    [NonSerialized]
    CasinoRouletteNumberInfo[] m_Numbers = [];
    IDispatcher? m_Dispatcher;
    /// <summary>
    /// True from sending the bets until the request completes, so that a second start event
    /// meanwhile does not send them again.
    /// </summary>
    bool m_IsAsking;

    public void Setup(IDispatcher dispatcher, MapUIManager uiManager, City? city)
    {
        m_Dispatcher = dispatcher;
        m_UIManager = uiManager;
        m_Dispatcher.Bind(this);
    }

    /// <summary>
    /// Picks the sounds by their numeric value, so each one declared between these two is included,
    /// and one moved outside the range is not.
    /// </summary>
    public SoundId.SE[] GetSE() =>
        [
            .. Enum.GetValues<SoundId.SE>()
                .Where(id =>
                    id is >= SoundId.SE.MapMiniGameCasinoSelectChip and <= SoundId.SE.MapMiniGameCasinoLoseRefresh
                ),
        ];

    public IEnumerator PreLoad()
    {
        var model = ResourceManager.I.Load<SceneObject>(PreLoadPath, ROULETTE_MODEL_NAME);
        model.ObserveSuccess(template => m_Wheel = new RouletteWheel(template.Copy(Object)));
        yield return model;
    }

    public void SetState(MapStateMainMiniGame.SubState state) { }

    public void OnFinish() { }

    void GoTo(MapMiniGameManager.ReceiveEvent phase) => m_Dispatcher!.Dispatch(phase);

    public void OpenUI() =>
        MapNetworkMiniGameCasinoTop.Request(
            new()
            {
                OnSuccess = response =>
                {
                    // `SlotOf` searches this list, so it is filled before the screen exists and
                    // can report bets.
                    m_Numbers = response.NumberInfos;
                    m_UIManager.Push<UIMapMiniGameCasino>(
                        UIMapMiniGameCasino.AssetPath,
                        new UIMapMiniGameCasino.Param
                        {
                            Dispatcher = m_Dispatcher!,
                            CasinoRouletteNumberInfos = response.NumberInfos,
                            PayoutRates = response.PayoutRates,
                            RouletteRender = m_Wheel.Picture,
                            OnClose = Close,
                        },
                        screen =>
                        {
                            // The screen is kept before `Prepare` is dispatched, because `Play`
                            // takes it from this field.
                            m_CasinoUI = screen;
                            GoTo(MapMiniGameManager.ReceiveEvent.Prepare);
                        }
                    );
                },
                OnNotification = () => GoTo(MapMiniGameManager.ReceiveEvent.End),
            }
        );

    void Close()
    {
        m_CasinoUI = null;
        // `End` waits for the callback of `Pop`, so it is not dispatched at the moment of the
        // close request.
        m_UIManager.Pop(() => GoTo(MapMiniGameManager.ReceiveEvent.End));
    }

    [EventHandler(ReceiveEvent.RouletteStart)]
    void RequestRoulette(BetParam param)
    {
        if (m_IsAsking)
            return;
        m_IsAsking = true;
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoBell);
        MapNetworkMiniGameCasinoStart.Request(
            new()
            {
                Bets = param.Bets,
                OnSuccess = response => Run(Play(response, param.Bets.Length > 0)),
                OnComplete = _ => m_IsAsking = false,
            }
        );
    }

    IEnumerator Play(CasinoRouletteStartResponse response, bool hasBet)
    {
        // Holds on to the screen for the whole round, since `Close` sets the field to null.
        var table = m_CasinoUI!;
        GoTo(MapMiniGameManager.ReceiveEvent.InGame);
        table.SetPrepare(false);
        yield return WaitFor.Seconds(ROULETTE_START_WAIT_TIME);
        // The number is already drawn here; the spin only has to end at its slot.
        yield return m_Wheel.Spin(SlotOf(response.RouletteNumber));
        GoTo(MapMiniGameManager.ReceiveEvent.Result);
        table.WinningFlash(response.RouletteNumber);
        yield return WaitFor.Seconds(WINNING_FLASH_WAIT_TIME);
        // A round without bets still spins and flashes the number, but skips the win or lose sound
        // and the clearing of chips.
        if (hasBet)
            yield return ShowResult(table, response.BetResults ?? []);
        m_Wheel.Reset();
        table.OnEndResult(response.RouletteNumber);
        GoTo(MapMiniGameManager.ReceiveEvent.Prepare);
    }

    /// <summary>
    /// Turns a number into its position on the wheel: if the fourth entry has number 7, then 7
    /// gives 3. A number that is not in the list gives -1.
    /// </summary>
    int SlotOf(int number) => Array.FindIndex(m_Numbers, info => info.Number == number);

    [EventHandler(ReceiveEvent.ChipBet)]
    void ShowLightPanel(int[] numbers)
    {
        // Only adds lights. Those of earlier bets stay on until the `Reset` event.
        foreach (var number in numbers)
            m_Wheel.Light(SlotOf(number));
    }

    [EventHandler(ReceiveEvent.Reset)]
    void ResetRoulette() => m_Wheel.PutOutLights();

    static IEnumerator ShowResult(UIMapMiniGameCasino table, CasinoRouletteBetResult[] won)
    {
        // An empty list sums to 0 and so plays the losing sound.
        var earned = won.Sum(result => result.Earned);
        SoundManager.I.PlaySe(earned > 0 ? SoundId.SE.MapMiniGameCasinoWin : SoundId.SE.MapMiniGameCasinoLose);
        table.ShowResult(earned);
        yield return WaitFor.Seconds(ResultTime);
        table.StopFlash();
        // The chips are cleared only after the earnings have been shown for `ResultTime`, and
        // `Play` waits for this before it resets the wheel.
        yield return table.RefreshChip(won);
    }
}
