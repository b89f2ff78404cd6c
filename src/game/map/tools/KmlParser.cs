/*
 * Turns the coordinates of a KML file into a net of nodes and finds shortest ways through it.
 * Parse walks the XML and links neighbouring points in both directions; in its list a node stands
 * at the place given by its Index, on which SearchRoute relies. Dikstra writes costs and back
 * links into the nodes themselves, so each search begins by resetting them, and two searches over
 * the same nodes must not overlap.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Brevant;

/// Reads the lines of a KML file as a net of ways, for working on the map's routes.
public static class KmlParser
{
    /// <summary>
    /// Walk goes down only into elements with these names; coordinates under any other tag are not
    /// read.
    /// </summary>
    static readonly string[] Entered = ["Document", "Placemark", "LineString"];

    public sealed class Node(int index, LatLng latlng)
    {
        public int Index => index;
        public LatLng Latlng => latlng;
        public double Cost = double.MaxValue;
        public bool Checked;

        /// The way here, for the last search.
        public Node? From;
        public List<Transition> Link { get; } = [];

        /// Each other node once.
        public void AddLink(Node node, double distance)
        {
            // When two lines share a stretch, the first link stays and the second is dropped.
            if (!Link.Exists(link => link.Next == node))
                Link.Add(new(this, node, distance));
        }
    }

    public sealed record Transition(Node Prev, Node Next, double Distance)
    {
        /// In either direction.
        public bool Equal(Transition other) =>
            Prev.Index == other.Prev.Index && Next.Index == other.Next.Index
            || Prev.Index == other.Next.Index && Next.Index == other.Prev.Index;
    }

    /// Points that are written alike are one node: that is how lines join.
    public static List<Node> Parse(string path)
    {
        var known = new Dictionary<string, Node>();
        Walk(XDocument.Load(path).Root!, known);
        return [.. known.Values.OrderBy(node => node.Index)];
    }

    static void Walk(XElement parent, Dictionary<string, Node> known)
    {
        foreach (var element in parent.Elements())
            if (element.Name.LocalName == "coordinates")
                ReadLine(element.Value, known);
            else if (Entered.Contains(element.Name.LocalName))
                Walk(element, known);
    }

    /// What stands beside the tags themselves is no point.
    static void ReadLine(string text, Dictionary<string, Node> known)
    {
        // Spaces go so that equal points match as text. A break, 1,2,0, a break, 3,4,0 and a break
        // split into four pieces; the empty first and last are dropped and two points remain.
        string[] lines = text.Replace(" ", "").Split('\n');
        Node? before = null;
        foreach (string line in lines.Skip(1).SkipLast(1))
        {
            // The count is read before the node is stored, so indices run 0, 1, 2 without gaps.
            if (!known.TryGetValue(line, out var node))
                known[line] = node = new(known.Count, PlaceOf(line));
            // The first point has nothing before it, and a point written twice in a row must not
            // be linked to itself.
            if (before != null && before != node)
            {
                double distance = MapMathUtil.CalculateDistance(before.Latlng, node.Latlng, out _, out _);
                before.AddLink(node, distance);
                node.AddLink(before, distance);
            }
            before = node;
        }
    }

    static LatLng PlaceOf(string line)
    {
        string[] parts = line.Split(',');
        // KML puts longitude first, LatLng takes latitude first: 1,2,0 becomes latitude 2 and
        // longitude 1. The height is not used.
        return new(Number(parts[1]), Number(parts[0]));

        static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    }

    public sealed class Dikstra(List<Node> nodeList)
    {
        /// The shortest way with both ends; empty when there is none.
        public List<Node> SearchRoute(int start, int goal)
        {
            var open = new PriorityQueue<Node, double>();
            foreach (var node in nodeList)
                (node.From, node.Cost, node.Checked) = (null, double.MaxValue, false);
            nodeList[start].Cost = 0;
            open.Enqueue(nodeList[start], 0);
            while (open.TryDequeue(out var node, out _))
            {
                if (node.Index == goal)
                    return RouteTo(node);
                // The queue cannot lower a cost, so a node may wait in it several times. The
                // cheapest entry comes out first and later ones are skipped here.
                if (node.Checked)
                    continue;
                node.Checked = true;
                foreach (var link in node.Link)
                    if (!link.Next.Checked && node.Cost + link.Distance < link.Next.Cost)
                    {
                        (link.Next.Cost, link.Next.From) = (node.Cost + link.Distance, node);
                        // With A-B 2, B-C 2 and A-C 5, C is queued at 5 and again at 4 by way of
                        // B. It comes out at 4, and the route is A, B, C.
                        open.Enqueue(link.Next, link.Next.Cost);
                    }
            }
            return [];
        }

        static List<Node> RouteTo(Node goal)
        {
            List<Node> route = [];
            // Goes back from the goal until the start, whose From is null after the reset.
            // Inserting at the front puts the start first.
            for (Node? node = goal; node != null; node = node.From)
                route.Insert(0, node);
            return route;
        }
    }
}
