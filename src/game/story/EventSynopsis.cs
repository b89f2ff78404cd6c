/*
 * Shows the synopsis screen and speaks a voice line for each page. `Do` hides the control bar and
 * pushes the screen, which calls `Tell` when the page changes and the local `Close` on OK. `Close`
 * also runs when the screen can't be opened, so the event's future still completes.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>The story so far, a picture a page. Each page is told once.</summary>
[EventScriptOperation("UI/Synopsis")]
public class EventSynopsis : EventScriptOperation<EventContext>
{
    public enum Event
    {
        Open = 0,
        Close = 1,
    }

    public string BgPath = "";
    public Color SideColor = Color.White,
        DotColor = Color.White,
        TitleColor = Color.White;
    public string TitleText = "";
    public string[] ImagePaths = [],
        VoiceNames = [];

    ISoundPlayContext? m_Context;
    bool[] m_IsPlayedVoicies = [];

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var manager = ctx.Mgr!;
        // Made anew each time the event runs, so a replay tells the pages again.
        m_IsPlayedVoicies = new bool[VoiceNames.Length];
        manager.Dispatcher?.Dispatch(Event.Open);
        // The pages need game time to turn, so the player must not be able to pause the story here.
        var showBar = SubEvent.HideBar(manager);
        manager
            .UIStacker!.Push<UIEventSynopsis>(
                UIEventSynopsis.AssetPath,
                new UIEventSynopsis.Param
                {
                    Synopsis = this,
                    OnChangePage = Tell,
                    OnOk = Close,
                    canHideAnimation = false,
                }
            )
            .ObserveFail(_ => Close());

        void Close()
        {
            // The bar returns only once the screen has gone. The voice is stopped before its
            // sounds are unloaded, and the future comes last, when the cleanup has been started.
            manager.UIStacker.Pop().ObserveComplete(showBar);
            m_Context?.Stop();
            SoundManager.I.UnloadVoices(VoiceNames);
            manager.Dispatcher?.Dispatch(Event.Close);
            future.Success(null);
        }
    }

    void Tell(int page)
    {
        // Silences the previous page even if the new one has nothing to say. With five pages and
        // three voices, pages 3 and 4, counted from 0, stay silent.
        m_Context?.Stop();
        if (page >= VoiceNames.Length || m_IsPlayedVoicies[page])
            return;
        m_IsPlayedVoicies[page] = true;
        m_Context = SoundManager.I.PlayVoice(VoiceNames[page]);
    }
}
