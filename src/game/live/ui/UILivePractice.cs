using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Says that a round is only for practice.
public class UILivePractice : Component
{
    public const string AssetPath = "UI/Common/UILivePractice";

    public enum ReceivedEvent
    {
        Show = 0,
        Hide = 1,
    }

    public IEnumerator Initialize(IDispatcher dispatcher)
    {
        yield break;
    }
}
