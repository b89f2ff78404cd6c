// Marks that editors leave on a cut-scene's objects. In the game they do nothing.

namespace Brevant.Sequences
{
    public class SequencePlayerEditor : Component;
}

public class SequenceEditPlayer : Component;
