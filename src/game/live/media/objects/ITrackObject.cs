using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// A stage object. It can be used at once: values set before its model has loaded are applied afterwards.
public interface ITrackObject : IDisposable
{
    /// Names the model.
    string Id { get; }
    bool IsVisible { get; }

    /// The model is there.
    bool HasInstance { get; }
    bool Disposed { get; }
    ITrackObjectTransform Transform { get; }

    /// True when the object will never be visible, so that nothing has to wait for it.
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
