using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// Another script in the middle of a walk: the map chooses its moment, and the story waits.
[EventScriptOperation("Event/SubEventTalk")]
public class SubEventTalk : SubEvent
{
    public enum Event
    {
        /// With a `RequestParam`.
        Request = 0,
    }

    /// What the map gets: it runs the talk when it has time.
    public class RequestParam(SubEventTalk talk)
    {
        /// Ends with the talk; at once if the story has gone on without it.
        public IEnumerator Run()
        {
            if (!talk.IsEnd)
                talk.Run();
            while (!talk.IsEnd)
                yield return null;
        }
    }

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        Begin(future, ctx);
        ctx.Mgr!.Dispatcher!.Dispatch(Event.Request, new RequestParam(this));
    }

    /// The map needn't be asked again, and its music goes on.
    protected override void OnRestart() => Restart(isMusicToo: false);
}
