namespace Brevant;

/// <summary>Finds a way between two cells of a grid, straight and diagonal.</summary>
public class AStar(int width, int height, AStar.IListener listener)
{
    public interface IListener
    {
        /// <summary>The cost of entering the cell, besides the step.</summary>
        int GetCost(int x, int y);
        bool IsOpen(int x, int y);
    }

    record Node((int X, int Y) Pos, Node? From, int Cost, int Score);

    /// <summary>The cells from start to goal. Only these two when the goal is closed; null when no way leads there.</summary>
    public List<(int X, int Y)>? SearchRoute((int X, int Y) start, (int X, int Y) goal)
    {
        if (start == goal)
            return [start];
        if (!listener.IsOpen(goal.X, goal.Y))
            return [start, goal];
        var first = new Node(start, null, 0, 0);
        var reached = new HashSet<(int, int)> { start };
        var open = new List<Node> { first };
        while (open.Count > 0)
        {
            // Takes the first cell with the lowest cost.
            var current = open.MinBy(node => node.Score)!;
            if (current.Pos == goal)
                return CreateRoute(current);
            OpenNode(current, goal, open, reached);
            open.Remove(current);
        }
        return null;
    }

    void OpenNode(Node node, (int X, int Y) goal, List<Node> open, HashSet<(int, int)> reached)
    {
        for (var dx = -1; dx <= 1; dx++)
        for (var dy = -1; dy <= 1; dy++)
        {
            var (x, y) = (node.Pos.X + dx, node.Pos.Y + dy);
            if (x < 0 || x >= width || y < 0 || y >= height || !reached.Add((x, y)) || !listener.IsOpen(x, y))
                continue;
            var cost = node.Cost + listener.GetCost(x, y) + (dx != 0 && dy != 0 ? 2 : 1);
            open.Add(new Node((x, y), node, cost, cost + Math.Max(Math.Abs(goal.X - x), Math.Abs(goal.Y - y))));
        }
    }

    static List<(int X, int Y)> CreateRoute(Node? node)
    {
        var route = new List<(int X, int Y)>();
        for (; node is not null; node = node.From)
            route.Add(node.Pos);
        route.Reverse();
        return route;
    }
}
