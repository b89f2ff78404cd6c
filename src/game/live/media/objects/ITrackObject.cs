using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// A thing of the stage. It may be used at once: what is set before its model has loaded counts as soon as it is there.
public interface ITrackObject : IDisposable
{
    /// Names the model.
    string Id { get; }
    bool IsVisible { get; }

    /// The model is there.
    bool HasInstance { get; }
    bool Disposed { get; }
    ITrackObjectTransform Transform { get; }

    /// True when nobody will ever see the thing, and nobody need wait for it.
    bool IsCulled { get; }
    void SetFlag(int flag);
    void SetVisible(bool isVisible);
    void SetTrackId(int trackId);

    /// Gets the parts of the model that live data can change.
    void SetHandler(ICustomDataHandler handler);
    void ApplyAlpha(float alpha);
    void OnGrabbed();
    void OnDropped();
}

public interface ICustomDataHandler
{
    void Bind(List<IInstrumentCustomData> parts);
}
