/*
 * Runs the title card of a live. Opening the screen pushes a TitleUI with the thumbnail number
 * from the round info, and the Prepared status dispatches the event on which that screen shows its
 * card. Chat has a step without actions, so nothing is dispatched from here while it lasts.
 */
using Brevant.Net;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>A title card between two parts of a live, and what follows.</summary>
public class TitleService : LiveGameService<TitleService, TitleServiceInfo, TitleStatus>
{
    public enum Event
    {
        Prepared = 0,
    }

    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;
    protected override string LogoAssetPath => "Logo/ui_lpg_title";
    protected override TitleStatus Status => Info.Status;

    protected override IFuture OpenScreen(TitleServiceInfo info) =>
        UIStacker.Push<TitleUI>(
            TitleUI.AssetPath,
            new TitleUI.Param { Dispatcher = Dispatcher, ThumbnailID = info.RoundInfo.ThumbnailID }
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGameTitlePrepareApi());

    protected override void AddSteps(GameServiceSteps<TitleService, TitleStatus> steps)
    {
        steps.Add(TitleStatus.Prepared, new GameStep<TitleService>(game => game.Dispatcher.Dispatch(Event.Prepared)));
        steps.Add(TitleStatus.Chat, new GameStep<TitleService>());
    }

    protected override void OnDispose()
    {
        // No step ends this game, so the end request goes out on disposal, before the base class
        // cleans up.
        End(new AppLiveGameTitleEndApi());
        base.OnDispose();
    }
}
