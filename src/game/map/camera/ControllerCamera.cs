using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

/// <summary>Lets the present way of moving the camera, one or none, do its part of each frame.</summary>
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

    /// <summary>The camera stays where it is.</summary>
    public void DeleteMove() => m_Move = null;
}
