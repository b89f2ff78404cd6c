using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>An object on the table that can be shot at.</summary>
public interface ITargetObject
{
    void Init(IDispatcher dispatcher, Transform? cameraTrans);
    void Setup(float mass, float score, Stats.BoxType type);

    /// <summary>Takes the object out of the game.</summary>
    void Terminate();
    void Dispose();

    /// <summary>Called when all objects stand in their places.</summary>
    void Startup();

    /// <summary>True when the object is at rest or out of the game.</summary>
    bool CheckStability();
}
