/*
 * Leads through a title card: an effect while preparing, then the logo, then pages of explanation.
 * The steps handle the first two when the status changes. The pages come from OnSyncImpl instead,
 * which sends a Description event to LpgTitleUI on each sync with that status.
 */
using Brevant.Net;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>Explains step by step what can be won in this live.</summary>
public class LpgTitleService : LiveGameService<LpgTitleService, LpgTitleServiceInfo, LpgTitleStatus>
{
    public enum Event
    {
        Description = 2,
    }

    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;
    protected override string LogoAssetPath => "Logo/ui_lpg_title";
    protected override LpgTitleStatus Status => Info.Status;

    /// <summary>
    /// The rule type decides which asset is opened, and so which pages the UI has.
    /// </summary>
    protected override IFuture OpenScreen(LpgTitleServiceInfo info) =>
        UIStacker.Push<LpgTitleUI>(
            LpgTitleUI.GetAssetPath((LiveRuleType)info.RuleType),
            new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher }
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGameTitlePrepareApi());

    protected override void AddSteps(GameServiceSteps<LpgTitleService, LpgTitleStatus> steps)
    {
        steps.Add(LpgTitleStatus.Prepared, new GameStep<LpgTitleService>(game => game.EffectPlayer.Play()));
        steps.Add(
            LpgTitleStatus.Title,
            new GameStep<LpgTitleService>(game =>
            {
                // The effect begun in Prepared must stop before the logo appears.
                game.EffectPlayer.Abort();
                game.ShowLogo(SoundId.SE.LivePlayingGameStartJingle, hasDescription: false);
            })
        );
        // Empty on purpose: a step stands for a status, but several pages share this one, so
        // OnSyncImpl does the work.
        steps.Add(LpgTitleStatus.Description, new GameStep<LpgTitleService>());
    }

    /// <summary>Each step of the explanation has the same status, and can come again with other values.</summary>
    protected override void OnSyncImpl(LpgTitleServiceInfo info)
    {
        base.OnSyncImpl(info);
        if (info.Status != LpgTitleStatus.Description)
            return;
        Dispatcher.Dispatch(
            Event.Description,
            new LpgTitleUI.DescriptionParam(
                info.DescriptionStep,
                (MessageId.LiveData)info.MessageID,
                info.DescriptionParams ?? []
            )
        );
    }

    protected override void OnDispose()
    {
        // The end is reported here, as AddSteps has no step for LpgTitleStatus.End.
        End(new AppLiveGameTitleEndApi());
        base.OnDispose();
    }
}
