/*
 * Drives a small state machine and compares the order in which its states are left and entered.
 * The constructor builds the same tree for each test; a test then declares its transitions, starts
 * the machine and dispatches messages. The states write into the shared log through their Owner,
 * and Heard takes out what has gathered since the last call.
 */
using Quorix;

namespace Tests.Game.Core;

public class StateManagerTests
{
    enum Message
    {
        Next,
        Again,
        Up,
        Inner,
    }

    /// <summary>
    /// Its Next has the same number as Message.Next, so a machine that compared only the numbers
    /// would confuse the two.
    /// </summary>
    enum Other
    {
        Next,
    }

    readonly List<string> log = [];
    readonly StateManager<StateManagerTests> machine;
    readonly Named a,
        a1,
        a2,
        b;

    // a (a1, a2, and one beside them), b (b1)
    public StateManagerTests()
    {
        // The child added first is its parent's default: a start leads into a and from there into
        // a1, and entering b leads on into b1.
        machine = new(this);
        a = machine.Add(new Named("a"));
        a1 = a.Add(new Named("a1"));
        a2 = a.Add(new Named("a2"));
        a.AddOrtho<Beside>();
        b = machine.Add(new Named("b"));
        b.Add(new Named("b1"));
    }

    [Fact]
    public void A_start_enters_the_default_path_and_what_runs_beside_it()
    {
        machine.Start(5);
        Assert.Equal(["+a", "+a1", "+beside"], Heard());
        Assert.Equal((5, 5), (a.Parameter, a1.Parameter));
        Assert.Equal("+ a\n  + a1\n  + a2\n  + beside\n", machine.Dump());
    }

    [Theory]
    [InlineData("siblings", "-a1 +a2")]
    [InlineData("itself", "-a1 +a1")]
    [InlineData("ancestor", "-a1 +a1")]
    [InlineData("other tree", "-a1 -beside -a +b +b1")]
    [InlineData("own child", "-a1 -beside -a +a +a2 +beside")]
    public void A_transition_leaves_and_enters_only_what_it_must(string kind, string expected)
    {
        // The last case starts from a while a1 is active. As the source is a itself, a is left and
        // entered again, and a2 takes the place of the default child. A transition to an ancestor
        // ends in that ancestor's default child.
        var (from, to) = kind switch
        {
            "siblings" => (a1, a2),
            "itself" => (a1, a1),
            "ancestor" => (a1, a),
            "other tree" => (a1, b),
            _ => (a, a2),
        };
        machine.Transition(from, to, Message.Next);
        machine.Start();
        // Throws away what the start has logged, so that only the transition is compared.
        Heard();
        machine.Dispatch(Message.Next);
        Assert.Equal(expected.Split(' '), Heard());
    }

    [Fact]
    public void The_outermost_and_last_declared_transition_wins()
    {
        // All three match Message.Next while a1 is active. The one from a beats the one from a1,
        // and of the two from a the later wins, so the machine ends in b.
        machine.Transition(a1, a2, Message.Next);
        machine.Transition(a, a2, Message.Next);
        machine.StrictTransition(a, b, Message.Next);
        machine.Start();
        machine.Dispatch(Other.Next);
        Assert.Same(a, machine.ActiveChild);
        machine.Dispatch(Message.Next);
        Assert.Same(b, machine.ActiveChild);
    }

    [Fact]
    public void A_message_sent_meanwhile_is_handled_after_the_change()
    {
        machine.Transition(a1, a2, Message.Next);
        machine.Transition(a2, b, Message.Again);
        // Dispatches from within the start of a2, in the middle of a change. The log must show
        // "a1>a2" before a2 is left again.
        a2.Started = () => machine.Dispatch(Message.Again, "late");
        machine.OnChanged += change => log.Add($"{change.From}>{change.To}");
        machine.Start();
        Heard();
        machine.Dispatch(Message.Next, 3);
        Assert.Equal(["-a1", "+a2", "a1>a2", "-a2", "-beside", "-a", "+b", "+b1", "a2>b"], Heard());
        // The 3 reaches a2 as its int parameter. The text "late" is no int, so b keeps 0.
        Assert.Equal((3, 0), (a2.Parameter, b.Parameter));
    }

    [Fact]
    public void A_failing_state_does_not_stop_the_machine()
    {
        machine.Transition(a1, a2, Message.Next);
        machine.Transition(a2, a1, Message.Again);
        a2.Started = () => throw new FormatException();
        machine.Start();
        // The error reaches the caller, but a2 has become the current state by then: otherwise
        // Again would find no transition back to a1.
        Assert.Throws<FormatException>(() => machine.Dispatch(Message.Next));
        machine.Dispatch(Message.Again);
        Assert.Same(a1, a.ActiveChild);
    }

    [Fact]
    public void A_change_of_state_allocates_nothing()
    {
        machine.Transition(a1, a2, Message.Next);
        machine.Transition(a2, a1, Message.Next);
        machine.Start();
        // The log must not grow while allocation is measured. The start adds 3 entries and the
        // 1001 changes 2 each, which makes 2005. The first change runs before the measurement, to
        // leave out what is only allocated once.
        log.Capacity = 10_000;
        machine.Dispatch(Message.Next);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            machine.Dispatch(Message.Next);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    string[] Heard()
    {
        var heard = log.ToArray();
        log.Clear();
        return heard;
    }

    class Named(string name) : State<StateManagerTests>, IRequireParameter<int>
    {
        /// <summary>
        /// Both texts are built beforehand, since joining them in Start or Finish would allocate
        /// with each change of state.
        /// </summary>
        readonly string entered = "+" + name,
            left = "-" + name;
        public Action? Started;
        public int Parameter { get; set; }

        public override string ToString() => name;

        protected override void Finish() => Owner.log.Add(left);

        protected override void Start()
        {
            Owner.log.Add(entered);
            Started?.Invoke();
        }
    }

    /// <summary>
    /// Has a constructor without parameters, because AddOrtho is given only the type.
    /// </summary>
    sealed class Beside() : Named("beside"), IOrthoState;
}
