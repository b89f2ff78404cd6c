using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Another script in the middle of a walk: the map chooses its moment, and the story waits.</summary>
[EventScriptOperation("Event/SubEventTalk")]
public class SubEventTalk : SubEvent
{
    public enum Event
    {
        /// <summary>With a `RequestParam`.</summary>
        Request = 0,
    }

    /// <summary>Handed to the map, which runs the talk when there is time for it.</summary>
    public class RequestParam(SubEventTalk talk)
    {
        /// <summary>Ends with the talk; at once if the story has gone on without it.</summary>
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

    /// <summary>Restarts without asking the map again, and keeps the map's music.</summary>
    protected override void OnRestart() => Restart(isMusicToo: false);
}
