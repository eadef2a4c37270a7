Console.WriteLine("Pawstead");
