/*
 * Starts and stops music and plays effects through `SoundManager`, and keeps the context's count
 * of music in step with that. The script waits neither for a fade nor for the end of a sound.
 */
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

// All of these are done at once.

[EventScriptOperation("Sound/PlayBgm")]
public class PlayBgm : EventScriptOperation<EventContext>
{
    /// <summary>
    /// `StopBgm` uses it too, so music goes out over the same time as it comes in.
    /// </summary>
    public const float FadeTime = 1.8f;

    public SoundId.BGM BgmId;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        SoundManager.I.PlayBgm(BgmId, fadeTime: FadeTime);
        ctx.AddPlayBgmCount();
        future.Success(null);
    }
}

[EventScriptOperation("Sound/PlaySe")]
public class PlaySe : EventScriptOperation<EventContext>
{
    public SoundId.SE SeId;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        SoundManager.I.PlaySe(SeId);
        future.Success(null);
    }
}

[EventScriptOperation("Sound/StopBgm")]
public class StopBgm : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        SoundManager.I.StopBgm(PlayBgm.FadeTime);
        ctx.SubPlayBgmCount(1);
        future.Success(null);
    }
}
