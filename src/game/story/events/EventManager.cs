using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// Runs a story's script on a stack of screens. Scripts open others, each with a manager of its own.
public class EventManager : Component
{
    public IDispatcher? Dispatcher { get; private set; }
    public AppUIStacker? UIStacker { get; private set; }

    public static EventManager CreateInstance(IDispatcher? dispatcher)
    {
        var manager = new SceneObject("EventManager").Add<EventManager>();
        manager.Init(dispatcher, null);
        return manager;
    }

    /// Without a stack it makes one.
    public void Init(IDispatcher? dispatcher, AppUIStacker? uiStacker)
    {
        Dispatcher = dispatcher;
        UIStacker = uiStacker ?? new SceneObject("UIStacker", Object).Add<AppUIStacker>();
    }
}
