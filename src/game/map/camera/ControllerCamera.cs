using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

/// <summary>Runs the current `ICameraMove`, if there is one, in each frame.</summary>
public class ControllerCamera(ICameraMove move, Camera camera, Transform target, IDispatcher dispatcher)
{
    ICameraMove? m_Move = move;

    public bool CanMove => m_Move is not null;

    public void Update(List<MapCommand> list) => m_Move?.Update(list, camera, target, dispatcher);

    public void ChangeMove(ICameraMove? move)
    {
        m_Move = move;
        m_Move?.Change(camera);
    }

    public void ResetPos(List<MapCommand> list, LatLng latLng, IGoogleMapServiceCoord coord) =>
        m_Move?.Reset(list, camera, latLng, coord);

    /// <summary>Without a camera move the camera stays where it is.</summary>
    public void DeleteMove() => m_Move = null;
}
