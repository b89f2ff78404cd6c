using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// What stands on the table and can be shot at.
public interface ITargetObject
{
    void Init(IDispatcher dispatcher, Transform? cameraTrans);
    void Setup(float mass, float score, Stats.BoxType type);

    /// Takes the thing out of the game.
    void Terminate();
    void Dispose();

    /// Called when all things stand in their places.
    void Startup();

    /// The thing rests, or is out of the game.
    bool CheckStability();
}
