using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>A track whose name says which object or component of the scene it moves.</summary>
public abstract class BoundTrack<T> : TimelineTrack, ISeqenceBindingTrack
    where T : class
{
    public void Bind(TimelineDirector director, BindingResolver resolver, Binding binding) =>
        director.Bind(this, resolver.Resolve<T>(binding));
}
