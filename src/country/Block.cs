namespace Country;

/// <summary>A line between two parts of a quarter, mostly a street, with all the places where others meet it.</summary>
sealed class Wall(Spot a, Spot b, RoadKind kind)
{
    public Spot A => a;
    public Spot B => b;
    public RoadKind Kind => kind;
    public double Length { get; } = (b - a).Length;

    /// <summary>Where other lines meet this one: ascending shares of its length.</summary>
    public List<double> Nodes { get; } = [0, 1];

    /// <summary>Places that both sides of a border prefer, so that streets run on across it.</summary>
    public double[] Gates { get; init; } = [];

    public Spot At(double share) => Spot.Between(a, b, share);

    public void Add(double share)
    {
        var place = Nodes.BinarySearch(share);
        if (place < 0)
            Nodes.Insert(~place, share);
    }
}

/// <summary>One side of a block: a stretch of a wall.</summary>
readonly record struct Side(Wall Wall, double From, double To)
{
    public Spot Start => Wall.At(From);
    public Spot End => Wall.At(To);
}

/// <summary>A strip belongs to a railway or an expressway and has neither streets nor houses.</summary>
sealed record Block(List<Side> Sides, bool Track = false, bool Verge = false)
{
    public double Area
    {
        get
        {
            double sum = 0;
            for (var k = 0; k < Sides.Count; k++)
                sum += Spot.Cross(Sides[k].Start, Sides[(k + 1) % Sides.Count].Start - Sides[k].Start);
            return Math.Abs(sum) / 2;
        }
    }

    public Spot Middle
    {
        get
        {
            Spot sum = default;
            foreach (var side in Sides)
                sum += side.Start;
            return sum * (1.0 / Sides.Count);
        }
    }
}
