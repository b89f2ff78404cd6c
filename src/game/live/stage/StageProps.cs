namespace Brevant.Live;

/// <summary>Hears the events in the motions of a bird cage on the stage. None of them does anything.</summary>
public class BirdCage : Component
{
    public void BirdCageClose() { }

    public void BirdCageMove() { }

    public void BirdCageOpen() { }

    public void BirdCageArrival() { }
}

/// <summary>Hears the events in the motions of a capsule machine on the stage. None of them does anything.</summary>
public class GachaMachine : Component
{
    public void GachaMachineHandle() { }

    public void GachaMachineCapsule() { }
}
