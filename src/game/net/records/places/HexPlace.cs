namespace Brevant.Net;

/// <summary>A place that is found by the hexagons in which it lies, from the largest to the smallest.</summary>
[Serializable]
public abstract class HexPlace : MapPlace
{
    public LocationSourceType LocationSourceType;
    public string Name;
    public int Weight;
    public string Hex1;
    public string Hex2;
    public string Hex3;
    public string Hex4;
    public string Hex5;
    public string Hex6;
    public string Hex7;
    public string Hex8;
}
