using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// An object on the table that can be shot at.
public interface ITargetObject
{
    void Init(IDispatcher dispatcher, Transform? cameraTrans);
    void Setup(float mass, float score, Stats.BoxType type);

    /// Takes the object out of the game.
    void Terminate();
    void Dispose();

    /// Called when all objects stand in their places.
    void Startup();

    /// True when the object is at rest or out of the game.
    bool CheckStability();
}
