/*
 * Turns the line strings of a KML file into a graph linked in both directions and finds shortest
 * ways through it with Dijkstra's algorithm. `Parse` walks the XML and makes a node for each new
 * coordinate line; its list is what `Dikstra` searches, with list positions as start and goal. The
 * search keeps its state in the nodes themselves, so two searches over the same nodes must not
 * overlap.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Brevant;

/// <summary>Reads the ways of a KML file as a net, in which points that are written alike are one.</summary>
public static class KmlParser
{
    const char SeparatorLine = '\n',
        SeparatorComma = ',';
    static readonly string[] s_Entered = ["Document", "Placemark", "LineString"];

    public class Node(int index, LatLng latlng)
    {
        /// <summary>
        /// Equals the position in the list from `Parse`. `SearchRoute` picks the start by position
        /// but knows the goal by this number, so the list must keep its order.
        /// </summary>
        public int Index => index;
        public LatLng Latlng => latlng;
        public List<Transition> Link { get; } = [];
        public double Cost { get; set; }
        public bool Checked { get; set; }
        public Node? From { get; set; }

        public void AddLink(Node next, double distance)
        {
            // The first link to a neighbour stays, so a stretch that several lines share is linked
            // once.
            if (!Link.Exists(link => link.Next == next))
                Link.Add(new Transition(this, next, distance));
        }

        public record Transition(Node Prev, Node Next, double Distance)
        {
            /// <summary>True for the same way, in either direction.</summary>
            public bool Equal(Transition other) =>
                (Prev.Index, Next.Index) == (other.Prev.Index, other.Next.Index)
                || (Prev.Index, Next.Index) == (other.Next.Index, other.Prev.Index);
        }
    }

    public static List<Node> Parse(string path)
    {
        var nodes = new Dictionary<string, Node>();
        Walk(XDocument.Load(path).Root!, nodes);
        return [.. nodes.Values];
    }

    static void Walk(XElement above, Dictionary<string, Node> nodes)
    {
        // Elements of other names are skipped with all they contain, so a `Folder` or a `Point`
        // adds nothing.
        foreach (var element in above.Elements())
            if (element.Name.LocalName == "coordinates")
                Read(element.Value, nodes);
            else if (s_Entered.Contains(element.Name.LocalName))
                Walk(element, nodes);
    }

    /// <summary>The first and the last line stand before and after the points.</summary>
    static void Read(string coordinates, Dictionary<string, Node> nodes)
    {
        Node? last = null;
        // Coordinates written on a single line therefore yield no points.
        foreach (var line in coordinates.Replace(" ", "").Split(SeparatorLine).Skip(1).SkipLast(1))
        {
            if (!nodes.TryGetValue(line, out var node))
                nodes[line] = node = new Node(nodes.Count, PlaceOf(line));
            // Each coordinates element starts without a predecessor, so two of them connect only
            // where they share a point.
            if (last is not null)
            {
                var distance = MapMathUtil.CalculateDistance(last.Latlng, node.Latlng, out _, out _);
                last.AddLink(node, distance);
                node.AddLink(last, distance);
            }
            last = node;
        }
    }

    static LatLng PlaceOf(string line)
    {
        var fields = line.Split(SeparatorComma);
        // KML puts the longitude first: "139.7,35.6,0" gives 35.6, then 139.7.
        return new(
            double.Parse(fields[1], CultureInfo.InvariantCulture),
            double.Parse(fields[0], CultureInfo.InvariantCulture)
        );
    }

    /// <summary>Finds the shortest way in a net.</summary>
    public class Dikstra(List<Node> m_NodeList)
    {
        /// <summary>From the start to the goal; empty when no way leads there.</summary>
        public List<Node> SearchRoute(int start, int goal)
        {
            foreach (var node in m_NodeList)
                (node.From, node.Cost, node.Checked) = (null, double.MaxValue, false);
            var open = new PriorityQueue<Node, double>();
            m_NodeList[start].Cost = 0;
            open.Enqueue(m_NodeList[start], 0);
            while (open.TryDequeue(out var current, out _))
            {
                // Tested on leaving the queue, not on discovery, because only then can no cheaper
                // way turn up.
                if (current.Index == goal)
                    return WayTo(current);
                if (!current.Checked)
                    Open(current, open);
            }
            return [];
        }

        static void Open(Node current, PriorityQueue<Node, double> open)
        {
            current.Checked = true;
            foreach (var link in current.Link)
                if (!link.Next.Checked && current.Cost + link.Distance < link.Next.Cost)
                {
                    (link.Next.Cost, link.Next.From) = (current.Cost + link.Distance, current);
                    // A node queued at 10 and again at 7 is opened at 7; the entry at 10 later
                    // finds it `Checked` and is dropped.
                    open.Enqueue(link.Next, link.Next.Cost);
                }
        }

        static List<Node> WayTo(Node goal)
        {
            List<Node> way = [];
            // Ends at the start, the one reached node whose `From` stays null.
            for (var node = goal; node is not null; node = node.From)
                way.Insert(0, node);
            return way;
        }
    }
}
