/*
 * Steers agents around each other in the plane, as a part of Crowd.Move. Once moving and places
 * are filled, with one index for both, SortIntoSquares files the agents by square. Choose then
 * sets each Wish by comparing velocities through Trouble, and after all have chosen, Go turns
 * velocity towards the Wish and adds PushApart. Nothing here changes places, so distances are
 * those from the start of the tick. The squares hold indices that are valid for this tick only.
 */
namespace Pawstead.Engine;

/// <summary>How agents make room for each other.</summary>
sealed partial class Crowd
{
    /// <summary>
    /// PushApart looks just one square around, so 1.3 times the radii of two agents together must
    /// not exceed this.
    /// </summary>
    const float Square = 4; // metres, for looking up neighbours
    const float Sight = 6; // metres within which an agent minds them
    const int MostNeighbours = 16;

    /// <summary>Collisions that are farther off, in seconds, worry nobody.</summary>
    const float Foresight = 2.5f;

    /// <summary>Metres a second at which those who stand in each other part. Who runs gives way faster.</summary>
    const float SideStep = 1.5f;

    /// <summary>
    /// Linked lists of indices into moving, ended by -1. If agents 0, 3 and 5 share a square, its
    /// first is 5, and next leads from 5 to 3, to 0, to -1.
    /// </summary>
    int[] firstInSquare = [], nextInSquare = [];
    int squaresWide, squaresDeep;

    void SortIntoSquares()
    {
        // The extra square takes in the far edge: at a width of 100, a place at 100 falls into
        // square 25, the last of 26.
        var ground = world.Land.Ground;
        (squaresWide, squaresDeep) = ((int)(ground.Width / Square) + 1, (int)(ground.Depth / Square) + 1);
        if (firstInSquare.Length != squaresWide * squaresDeep) firstInSquare = new int[squaresWide * squaresDeep];
        // Old contents may be dropped, as each entry is written below before anything reads it.
        if (nextInSquare.Length < moving.Count) nextInSquare = new int[moving.Count * 2];
        // Zero would not do as a mark for empty, because 0 is an agent.
        Array.Fill(firstInSquare, -1);
        for (var i = 0; i < moving.Count; i++)
        {
            var (x, z) = SquareAt(places[i]);
            ref var first = ref firstInSquare[z * squaresWide + x];
            (nextInSquare[i], first) = (first, i);
        }
    }

    (int X, int Z) SquareAt(Vector2 place)
    {
        var local = (place - world.Land.Ground.Corner) / Square;
        // Places off the ground count to the squares at its edge. Filing and looking up both come
        // through here, so they agree.
        return (Math.Clamp((int)local.X, 0, squaresWide - 1), Math.Clamp((int)local.Y, 0, squaresDeep - 1));
    }

    /// <summary>
    /// Stops when found is full, so in a dense crowd the order of the squares decides who is
    /// minded.
    /// </summary>
    int FindNeighbours(int of, Span<int> found)
    {
        var (middleX, middleZ) = SquareAt(places[of]);
        var count = 0;
        for (var z = Math.Max(middleZ - 1, 0); z <= Math.Min(middleZ + 1, squaresDeep - 1); z++)
            for (var x = Math.Max(middleX - 1, 0); x <= Math.Min(middleX + 1, squaresWide - 1); x++)
                for (var i = firstInSquare[z * squaresWide + x]; i >= 0 && count < found.Length; i = nextInSquare[i])
                    if (i != of && Vector2.DistanceSquared(places[i], places[of]) < Sight * Sight)
                        found[count++] = i;
        return count;
    }

    /// <summary>Takes the velocity that an agent likes best among what its neighbours leave it.</summary>
    void Choose(int index, float dt)
    {
        var agent = moving[index];
        var walk = agent.Walk;
        if (walk.Crossing != null) return;
        // The Wish is set before any return below, so who has no neighbours or does not yield
        // simply goes its own way.
        var wanted = walk.Wish = Wanted(agent, places[index], dt);
        // Near its goal an agent brakes, yet it may still dodge at up to 1.5 m/s. Who has no way
        // gets 0 and is moved by PushApart alone.
        var speed = MathF.Max(wanted.Length(), walk.HasWay && !agent.Stopped ? MathF.Min(1.5f, agent.Speed) : 0);
        if (speed <= 0 || !agent.Yields) return;

        Span<int> around = stackalloc int[MostNeighbours];
        around = around[..FindNeighbours(index, around)];
        if (around.IsEmpty) return;

        // Who has waited long yields less. Without it two herds that meet stand there for good.
        var slow = walk.Velocity.LengthSquared() < .09f * agent.Speed * agent.Speed;
        walk.Waited = slow ? MathF.Min(walk.Waited + dt, 2) : MathF.Max(walk.Waited - .7f * dt, 0);
        // Falls from 1 to .2 after a wait of .1 s and to 1/81 after the full 2 s.
        var care = 1 / (1 + 40 * walk.Waited);

        // A wish of zero has no direction, and normalizing it would give NaN.
        var ahead = wanted.LengthSquared() > 1e-4f ? Vector2.Normalize(wanted) : Vector2.UnitX;
        var least = Trouble(index, wanted, wanted, care, around);
        Consider(default, around);
        // Ten directions to about 72 degrees either side at full speed, and ten to about 155 at
        // half. None is straight ahead, since wanted has been weighed already.
        for (var i = 0; i < 10; i++)
        {
            Consider(Turned(ahead, (i - 4.5f) * .28f) * speed, around);
            Consider(Turned(ahead, (i - 4.5f) * .6f) * speed / 2, around);
        }

        void Consider(Vector2 choice, ReadOnlySpan<int> around)
        {
            var trouble = Trouble(index, choice, wanted, care, around);
            if (trouble < least) (least, walk.Wish) = (trouble, choice);
        }
    }

    /// <summary>The velocity towards the next corner, as if it were alone.</summary>
    Vector2 Wanted(NavAgent agent, Vector2 place, float dt)
    {
        var walk = agent.Walk;
        if (!walk.HasWay || !walk.UnderWay) return default;
        var corner = walk.NextCorner(agent.Grid, agent.Object.Position);
        if (agent.Stopped || agent.Speed <= 0) return default;

        var left = walk.Remaining - agent.StoppingDistance;
        var slow = walk.Velocity.LengthSquared() < .04f * agent.Speed * agent.Speed;
        // Being slow counts only close to the goal, and one faster tick resets it. After .35 s the
        // agent counts as arrived, or those who share a goal would go on pressing for the spot.
        walk.Idle = slow && left < Walk.CrowdedWithin ? walk.Idle + dt : 0;
        if (left <= .05f || walk.Idle > .35f)
        {
            walk.Stop(place);
            return default;
        }
        // The speed from which it can still brake in time: with an acceleration of 8 and .25 m
        // left, 2 m/s and a little more.
        var speed = MathF.Min(agent.Speed, MathF.Sqrt(2 * agent.Acceleration * left) + .05f);
        return Vector2.Normalize(corner - place) * speed;
    }

    /// <summary>
    /// The lower the better: the cost of leaving the wanted and the present velocity, plus that of
    /// collisions, which care scales down.
    /// </summary>
    float Trouble(int index, Vector2 choice, Vector2 wanted, float care, ReadOnlySpan<int> around)
    {
        var agent = moving[index];
        var velocity = agent.Walk.Velocity;
        var trouble = 1.2f * Vector2.Distance(choice, wanted) / MathF.Max(agent.Speed, .1f) + .03f * Vector2.Distance(choice, velocity);
        // All prefer the same side, or they would dodge into each other.
        if (wanted.X * choice.Y - wanted.Y * choice.X < 0) trouble += .05f;
        foreach (var i in around)
        {
            var other = moving[i];
            var to = places[i] - places[index];
            var reach = agent.Radius + other.Radius + .05f;
            var gap = to.LengthSquared() - reach * reach;
            if (gap < 0)
            {
                // They overlap already, so only moving closer costs anything.
                var closer = Vector2.Dot(to, choice);
                if (closer > 0) trouble += (4 + closer) * care;
                continue;
            }
            // Both share the dodging, but an idle one does its part by being pushed.
            var relative = other.Walk.HasWay ? 2 * choice - velocity - other.Walk.Velocity : choice - other.Walk.Velocity;
            var closing = Vector2.Dot(to, relative);
            var square = relative.LengthSquared();
            // Solves for when the distance shrinks to reach. With 4 m between them, a reach of 1
            // and 2 m/s of closing, gap is 15, within 4 and time 1.5 s. Below zero they miss each
            // other.
            var within = closing * closing - square * gap;
            // This also catches a relative velocity of zero, by which the next line would divide.
            if (closing <= 0 || within <= 0) continue;
            var time = (closing - MathF.Sqrt(within)) / square;
            if (time < Foresight) trouble += .6f / (time + .1f) * care;
        }
        return trouble;
    }

    /// <summary>By a side step, never by a leap.</summary>
    Vector2 PushApart(int index, float dt)
    {
        var push = Vector2.Zero;
        var agent = moving[index];
        var (middleX, middleZ) = SquareAt(places[index]);
        for (var z = Math.Max(middleZ - 1, 0); z <= Math.Min(middleZ + 1, squaresDeep - 1); z++)
        {
            for (var x = Math.Max(middleX - 1, 0); x <= Math.Min(middleX + 1, squaresWide - 1); x++)
            {
                for (var i = firstInSquare[z * squaresWide + x]; i >= 0; i = nextInSquare[i])
                {
                    var away = places[index] - places[i];
                    var reach = agent.Radius + moving[i].Radius;
                    // Who stands about steps aside for who walks.
                    if (!agent.Walk.HasWay && moving[i].Walk.HasWay) reach *= 1.3f;
                    var square = away.LengthSquared();
                    // At the very same place there is no direction to part in, and the division
                    // below needs a distance.
                    if (i == index || square >= reach * reach || square < 1e-6f) continue;
                    var distance = MathF.Sqrt(square);
                    // Each takes half of the overlap: with a reach of 1 and a distance of .6, that
                    // is .2.
                    push += away * ((reach - distance) / 2 / distance);
                }
            }
        }
        var most = MathF.Max(SideStep, agent.Speed) * dt;
        return push.LengthSquared() > most * most ? Vector2.Normalize(push) * most : push;
    }

    /// <summary>
    /// Keeps the length, so a unit vector can be scaled by speed afterwards.
    /// </summary>
    static Vector2 Turned(Vector2 direction, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new(direction.X * cos - direction.Y * sin, direction.X * sin + direction.Y * cos);
    }
}
