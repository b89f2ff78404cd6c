namespace Engine;

/// <summary>Depends on the place of the box on its object. Told once in each layout in which the box, or anything above it, moved.</summary>
internal interface IBoxWatcher
{
    void BoxMoved(bool resized);
}
