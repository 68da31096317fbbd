/*
 * Asks whether one parameter lies strictly below or above a bound; exactly on it, neither holds.
 */
namespace Engine;

enum Test { On, Off, Triggered, Above, Below }

/// A question about one parameter.
readonly record struct Condition(int Parameter, Test Test, float Than = .5f)
{
    public bool Holds(float[] values) => Test is Test.Off or Test.Below ? values[Parameter] < Than : values[Parameter] > Than;
}
