using System.Reflection;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Events of the game's own classes, by their names. A name that means nothing sends nothing.</summary>
static class EventNames
{
    /// <summary>`EnumName` is declared inside the class.</summary>
    public static Enum? Find(string className, string enumName, string eventName) =>
        typeof(EventNames).Assembly.GetType(className)?.GetNestedType(enumName) is { IsEnum: true } type
        && Enum.TryParse(type, eventName, out var value)
            ? (Enum)value
            : null;
}

/// <summary>Sends an event to all who listen in the current scene, if that is the one that is named.</summary>
[EventScriptOperation("Dispatch/EventDispatch")]
public class EventDispatch : EventScriptOperation<EventContext>
{
    public string SceneName = "",
        ClassName = "",
        EnumName = "",
        EventName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var scene = AppGameSceneManager.Instance?.GetCurrentScene();
        if (scene?.GetType().Name == SceneName && EventNames.Find(ClassName, EnumName, EventName) is { } value)
            foreach (var field in scene.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
                if (field.GetValue(scene) is IDispatcher dispatcher)
                    dispatcher.Dispatch(value);
        future.Success(null);
    }
}

/// <summary>Sends an event to the scenes themselves.</summary>
[EventScriptOperation("Dispatch/SceneDispatch")]
public class SceneDispatch : EventScriptOperation<EventContext>
{
    public string SceneName = "",
        EnumName = "",
        EventName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (EventNames.Find(SceneName, EnumName, EventName) is { } value)
            AppGameSceneManager.Dispatch(value);
        future.Success(null);
    }
}
