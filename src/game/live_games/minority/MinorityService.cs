/*
 * Leads a vote through its steps and links the live's data, the screen and the server. Each status
 * has a GameStep that calls one of Announce, Ask, Count, ShowResult or RankUp, and these dispatch
 * the events that MinorityUI draws. Taps come back through OnClick into SelectButtonParam, and the
 * end of the countdown sends that choice. ShowResult then judges it against the answer data from
 * the live. Ask must have run for the viewer to take part, as it is what makes SelectButtonParam
 * non-null.
 */
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A vote that the smallest groups win. The live tells how all have voted.</summary>
public class MinorityService : LiveGameService<MinorityService, MinorityServiceInfo, MinorityStatus>
{
    const float RemainTime = 20;

    public enum Event
    {
        Prepared = 0,
        UserChoice = 1,
        Totalization = 2,
        Result = 3,
        RankUp = 4,
    }

    public string Question { get; private set; } = "";
    public string[] SelectNames { get; private set; } = [];

    /// <summary>Null until the viewer has seen a question.</summary>
    public MinoritySelectButton.SelectParam? SelectButtonParam { get; private set; }
    /// <summary>
    /// A null Info doesn't match the pattern either, so seeking is then refused.
    /// </summary>
    public override bool IsArchiveSeekable => Info is { Status: MinorityStatus.Prepared };
    protected override string LogoAssetPath => "Logo/ui_minority_title";
    protected override MinorityStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() =>
        [SoundId.SE.LiveSuccess, SoundId.SE.LiveGameLose, SoundId.SE.LivePointMeter];

    /// <summary>
    /// IsEnterable is true only in Prepared and RankUp, outside a running vote. RoundInfo may be
    /// null at this point, which counts as no tutorial.
    /// </summary>
    protected override IFuture OpenScreen(MinorityServiceInfo info) =>
        UIStacker.Push<MinorityUI>(
            MinorityUI.AssetPath,
            new MinorityUI.Param
            {
                Dispatcher = Dispatcher,
                IsEnterable = info.Status is MinorityStatus.Prepared or MinorityStatus.RankUp,
                IsTutorial = info.RoundInfo?.IsTutorial ?? false,
            }
        );

    protected override void AddSteps(GameServiceSteps<MinorityService, MinorityStatus> steps)
    {
        steps.Add(MinorityStatus.Prepared, new MinorityStatePrepared());
        steps.Add(MinorityStatus.UserChoice, new MinorityStateUserChoice());
        steps.Add(MinorityStatus.Totalization, new MinorityStateTotalization());
        steps.Add(MinorityStatus.Result, new MinorityStateResult());
        steps.Add(MinorityStatus.RankUp, new MinorityStateRankUp());
        steps.EndsWith(MinorityStatus.End);
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameMinorityPrepareApi());

    [EventHandler(MinoritySelectButton.Event.OnClick)]
    void OnClick(MinoritySelectButton.SelectParam param)
    {
        // Only remembers the latest tap; nothing is sent until the countdown ends, so an earlier
        // choice is simply replaced.
        SelectButtonParam = param;
        IsPlayedGame = true;
    }

    /// <summary>Sends the player's vote when time is up.</summary>
    [EventHandler(MinorityUI.Event.EndCountDown)]
    void SetEnableButton()
    {
        // The request goes out even without a tap, then with -999 + 1 = -998. ChosenNumber needs a
        // non-null SelectButtonParam, which holds here because Ask sets it before the event that
        // leads to the countdown.
        var api = new AppLiveGameMinorityUpdateParamApi();
        api.Param.RoundSettingId = Info.RoundInfo.RoundSettingID;
        api.Param.Index = ChosenNumber;
        Send(api, _ => { });
    }

    /// <summary>The button that the player chose, counted from 1; the server takes -998 for none.</summary>
    int ChosenNumber => SelectButtonParam!.SelectIndex.Value + 1;

    public void Announce()
    {
        Dispatcher.Dispatch(Event.Prepared);
        ShowLogo(SoundId.SE.MinorityStartJingle);
    }

    public void Ask()
    {
        Question = Info.RoundInfo.Question;
        // "Red,Green,Blue" gives three answers with indexes 0 to 2, so an answer's text can't
        // contain a comma itself.
        SelectNames = Info.RoundInfo.Choice.Split(',');
        // Drops the choice of the round before. None, unlike null, records that the viewer saw the
        // question but hasn't answered yet.
        SelectButtonParam = MinoritySelectButton.SelectParam.None;
        IsPlayedGame = false;
        Dispatcher.Dispatch(
            Event.UserChoice,
            new MinorityUI.UserChoiceParam(Info.Round, RemainTime, Question, SelectNames, Info.RoundInfo.IsTutorial)
        );
    }

    public void Count() => Dispatcher.Dispatch(Event.Totalization, SelectButtonParam);

    public void ShowResult()
    {
        // A viewer who came after the question has no vote to complete: no request is sent, and
        // the screen gets null.
        if (SelectButtonParam is not { } chosen)
        {
            Dispatcher.Dispatch<Event, MinorityUI.ResultParam?>(Event.Result, null);
            return;
        }
        // Both the server's response and the end of the animation report to this object, in
        // whichever order they come.
        var points = new DuePoints(Dispatcher, Info.RoundInfo.IsTutorial);
        // Notifications stay paused until the screen calls the callback below, so each path that
        // gets a non-null ResultParam has to call it.
        PauseNotifications();
        Complete(
            new AppLiveGameMinorityCompleteApi(),
            Info.RoundInfo.RoundSettingID,
            $"{ChosenNumber}",
            (AppLiveGameMinorityCompleteResponse response) =>
                points.Add(CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint)),
            ShowConnectingOption.ShowOnly
        );
        // The index counts from 0 here, while the request above counts from 1: the second answer
        // is index 1 but is sent as "2".
        var (index, result) = (chosen.SelectIndex.Value, GetResultInfo(Info.RoundInfo.Answer));
        Dispatcher.Dispatch<Event, MinorityUI.ResultParam?>(
            Event.Result,
            new MinorityUI.ResultParam(index, SelectNames, JudgeResult(index, result), result, () =>
            {
                points.OnCompleteResultAnim();
                ResumeNotifications();
            })
        );
    }

    public void RankUp()
    {
        End(new AppLiveGameMinorityEndApi());
        Dispatcher.Dispatch(Event.RankUp);
    }

    /// <summary>Three numbers for each choice: what the chart draws next, and the share and the kind of the choice itself.</summary>
    public static MinorityResult.AnimationParam? GetResultInfo(string? answer)
    {
        // No answer data means no chart; the screen then skips the animation.
        if (answer is null)
            return null;
        // "1,20.5,1,0,79.5,2" gives the orders [1, 0], the shares [20.5, 79.5] and the kinds [1,
        // 2], so the chart starts with choice 1 at 79.5 percent. A last group of fewer than three
        // parts is dropped, but a part that isn't a number throws.
        var parts = answer.Split(',').Chunk(3).Where(part => part.Length == 3).ToArray();
        // The invariant culture reads "20.5" correctly on devices that use a decimal comma. The
        // share is also kept as text so that the row can show its digits as sent.
        return new MinorityResult.AnimationParam(
            Array.ConvertAll(parts, part => int.Parse(part[0], CultureInfo.InvariantCulture)),
            Array.ConvertAll(parts, part => float.Parse(part[1], CultureInfo.InvariantCulture)),
            Array.ConvertAll(parts, part => part[1]),
            Array.ConvertAll(parts, part => int.Parse(part[2], CultureInfo.InvariantCulture))
        );
    }

    /// <summary>
    /// An index outside the list, such as -999 for no choice, is read as kind 0 instead of
    /// throwing. A null result gives None.
    /// </summary>
    public static LiveGameResultStatus JudgeResult(int selectIndex, MinorityResult.AnimationParam? result) =>
        result?.Minorities.ElementAtOrDefault(selectIndex) switch
        {
            (int)LiveGameMinorityStatusType.Abnomal => LiveGameResultStatus.Win,
            (int)LiveGameMinorityStatusType.Nomal => LiveGameResultStatus.Lose,
            _ => LiveGameResultStatus.None,
        };
}

/// <summary>
/// The second delegate takes down the logo that Announce puts up.
/// </summary>
public sealed class MinorityStatePrepared()
    : GameStep<MinorityService>(game => game.Announce(), game => game.HideLogo());

public sealed class MinorityStateUserChoice() : GameStep<MinorityService>(game => game.Ask());

public sealed class MinorityStateTotalization() : GameStep<MinorityService>(game => game.Count());

/// <summary>
/// The practice sign that the screen sets when the question opens is taken down by this step's
/// second delegate.
/// </summary>
public sealed class MinorityStateResult()
    : GameStep<MinorityService>(game => game.ShowResult(), _ => MinorityService.HidePractice());

public sealed class MinorityStateRankUp() : GameStep<MinorityService>(game => game.RankUp());
